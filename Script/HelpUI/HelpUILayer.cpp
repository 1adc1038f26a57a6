// The help topics of one feature, each with its answer below it.
#include <algorithm>
#include <vector>

#include "Script/Common/Drawing.h"
#include "Script/Common/Screen.h"
#include "Script/GameConfig/InterfaceTables.h"
#include "Script/HelpUI/HelpManager.h"
#include "Script/UILayerRouter.h"
#include "host/engine/AspriteManager.h"
#include "host/ui/Widgets.h"
#include "runtime/bridge/Bridge.h"

namespace {
// A title behind its mark, and the answer below it at the same indent.
Node* HelpUIItem(float width, const std::string& titleText, const std::string& answerText) {
    constexpr float distance = 10;
    const SheetFrame mark =
        AspriteManager::getInstance()->getOneFrameAndPosition(KUI_BIN_2, "map_ui2_FRAME_HELP_ICON_TITLEMARK");
    const float indent = mark.size.width;
    // The text gets the width that the mark leaves over. The height is 0 here and is read back
    // from the finished labels.
    const Size box{width - indent, 0};
    auto* title = RIDUD::UILabelTTF::create(titleText, KJLinXin, static_cast<int>(mark.size.height), box);
    title->setColor({190, 228, 155});
    auto* answer = RIDUD::UILabelTTF::create(answerText, KJLinXin, 20, box);

    // The item's height depends on how tall the two texts turned out, so both labels must exist
    // first. A title of 30 and an answer of 60 make 100 with the gap.
    const Size titleSize = title->getContentSize(), answerSize = answer->getContentSize();
    const float height = titleSize.height + answerSize.height + distance;
    Node* item = Node::create();
    item->setContentSize({width, height});
    // Parts are placed by their centres, with y counted from the bottom. In an item of height 100,
    // a title of 30 sits at 85 and an answer of 60 at 30, which leaves the 10 between them free.
    auto add = [item](Node* part, float x, float y) {
        if (part) part->setPosition({x, y});
        item->addChild(part);
    };
    add(mark.sprite, indent / 2, height - titleSize.height / 2);
    add(title, indent + titleSize.width / 2, height - titleSize.height / 2);
    add(answer, indent + answerSize.width / 2, answerSize.height / 2);
    return item;
}

class HelpUILayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("closeBt", [this] { destroy(); });
        auto& topics = list("contentList");
        const float width = topics.getContentSize().width;
        for (Table::Row topic : topicsOf(getRecentHelpIndex())) {
            // The item is laid out in units before scaling, hence the division, while the row
            // below is centred in the list's own width. A list 600 wide at a scale of 1.5 gets an
            // item 400 wide, at x 300.
            Node* item = HelpUIItem(width / uiScale(), GetLuaLocalization(topic.text("title_text")),
                                    GetLuaLocalization(topic.text("answer_text")));
            Node* row = topics.AddBaseItem(item->getContentSize(), item)->getCurrentNode();
            // Only x is changed; y stays where the list put the row.
            row->setPosition({width / 2, row->getPosition().y});
        }
    }

    static std::vector<Table::Row> topicsOf(int feature) {
        std::vector<Table::Row> topics;
        // A row without a title or an answer is left out, so InitLayer() can read both texts
        // without checking.
        for (Table::Row topic : help)
            if (topic.number("system_id") == feature && topic.find("title_text") && topic.find("answer_text"))
                topics.push_back(topic);
        // Topics with the same title_id keep the order of the table.
        std::ranges::stable_sort(topics, {}, [](Table::Row topic) { return topic.text("title_id"); });
        return topics;
    }
};

const ScreenStyle HelpUILayer::style{
    .tag = UITagTable::HelpUILayer, .file = "helpUI", .layout = "HelpLayout", .zOrder = 100};

// 0 means that no feature has named itself yet. There would be no topics to list, so the screen
// doesn't open.
const Route route{UITagTable::HelpUILayer, [] {
                      if (getRecentHelpIndex() != 0) openScreen<HelpUILayer>();
                  }};

void qorCloseHelpLayer() { closeScreen<HelpUILayer>(); }
}  // namespace

BRIDGE_FUNCTION(qorCloseHelpLayer);
