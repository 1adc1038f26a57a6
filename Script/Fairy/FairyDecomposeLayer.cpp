/*
 * Drives a dialog that talks to the server in two rounds. Opening it sends the positions for a
 * preview, and a confirm button sends the same positions again to carry it out, either plainly or
 * into fragments. The req_info flag of a reply tells the rounds apart: a preview fills the slots
 * and pages, while the other kind removes the companions from the bag and closes the dialog.
 */
#include "Script/Fairy/FairyDecomposeLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyBagLayer.h"
#include "Script/Fairy/FairyMessage.h"

namespace {
constexpr size_t kMaterialSlots = 4, kFragmentsPerPage = 4;

// The fragments from `first` on that fit one page, side by side around its centre.
Node* fragmentPage(Size size, const MessageList& fragments, size_t first) {
    constexpr const char* kFrame = "map_ui_FRAME_FAIRY_SPLIT_MATERIAL21";
    Node* page = Node::create();
    page->setContentSize(size);
    const Row row(*page, KUI_BIN, kFrame);
    // first must lie below the number of fragments, as the unsigned subtraction would wrap
    // otherwise. With 10 fragments the page from 8 on gets 2.
    const size_t count = std::min(kFragmentsPerPage, fragments.size() - first);
    for (size_t place = 0; place < count; ++place) {
        // The name counts through all pages, so no two fragments share one.
        Button& slot = row.item(numbered("fragment", first + place), kFrame, readIdAndNum(fragments[first + place]), {},
                                {kFrame, "map_ui_FRAME_FAIRY_SPLIT_MATERIAL21_CLICKED"});
        // Each slot takes a quarter of the width, and the group is centred: two fragments sit at
        // -1/8 and +1/8 of the width, four at -3/8, -1/8, +1/8 and +3/8.
        slot.getCurrentNode()->setPosition({(place - (count - 1) / 2.f) * size.width / kFragmentsPerPage, 0});
    }
    return page;
}

class FairyDecomposeLayer : public Screen {
public:
    static const ScreenStyle style;

    // The positions are kept because both confirm buttons send them again.
    void setFairyPos(std::vector<int> positions) {
        fairyPosList_ = std::move(positions);
        sendFairyDecomposeReq(fairyPosList_, true, false);
    }

    void onReceiveFairyDecomposeRsp(const Message& reply) {
        if (!reply.flag("req_info")) return finish(reply.numbers("fairy_pos"), reply.flag("is_fragments"));
        setMaterial(reply.messages("to_items"));
        setFragments(reply.messages("fragments"));
    }

private:
    void InitLayer() override {
        onTap("closeBt", [this] { destroy(); });
        onTap("confirmBt", [this] { sendFairyDecomposeReq(fairyPosList_, false, false); });
        onTap("fragmentsConfirmBt", [this] { sendFairyDecomposeReq(fairyPosList_, false, true); });
        // How many materials there are is known only when the preview comes, so the slots stay
        // hidden until then.
        for (size_t place = 0; place < kMaterialSlots; ++place) materialSlot(place).setVisible(false);
    }

    Button& materialSlot(size_t place) const { return button(numbered("materialBt", place + 1)); }

    // Goes through the slots, not the materials, so that slots left over from an earlier preview
    // are hidden again. Materials beyond the fourth aren't shown.
    void setMaterial(const MessageList& materials) {
        for (size_t place = 0; place < kMaterialSlots; ++place) {
            materialSlot(place).setVisible(place < materials.size());
            if (place < materials.size()) showItem(materialSlot(place), readIdAndNum(materials[place]));
        }
    }

    void setFragments(const MessageList& fragments) {
        ScrollPage& pages = page("FRAGMENT_FRAME");
        Node& view = *pages.getCurrentNode();
        view.setScale(uiScale(), uiScale());
        // Without this, another preview would add its pages behind the old ones.
        pages.removeAllPages();
        pages.showIndicator(false);
        // Swiping is on only when there is a second page: 4 fragments fill one, 5 make pages of 4
        // and 1.
        pages.setTouchEnabled(fragments.size() > kFragmentsPerPage);
        for (size_t first = 0; first < fragments.size(); first += kFragmentsPerPage)
            pages.addPage(fragmentPage(view.getContentSize(), fragments, first));
    }

    // Works with the positions the reply names, not with those that were sent. The fragment data
    // is reset only when fragments were made.
    void finish(const std::vector<int64_t>& positions, bool intoFragments) {
        removeOneFairyInBag({positions.begin(), positions.end()});
        tell(intoFragments ? "M_FAIRY_BAG_2" : "M_FAIRY_BAG_1");
        if (intoFragments) ResetFragData();
        destroy();
    }

    std::vector<int> fairyPosList_;
};

const ScreenStyle FairyDecomposeLayer::style{.tag = UITagTable::FairyDecomposeLayer,
                                             .file = "FairyDecomposeUI",
                                             .layout = "FairyDecomposeLayout",
                                             .zOrder = 10,
                                             .dim = 200,
                                             .closesOn = ClosesOn::nothing};
}  // namespace

void openFairyDecomposeLayer(std::vector<int> positions) {
    if (auto dialog = openScreen<FairyDecomposeLayer>()) dialog->setFairyPos(std::move(positions));
}

// An open dialog takes both kinds of reply, and the caller must not handle them again.
bool offerToFairyDecomposeLayer(const Message& reply) {
    const auto dialog = findScreen<FairyDecomposeLayer>();
    if (dialog) dialog->onReceiveFairyDecomposeRsp(reply);
    return dialog != nullptr;
}
