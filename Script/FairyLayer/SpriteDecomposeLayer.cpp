/*
 * Lists the companions that can be decomposed, lets the player pick them by row or by quality
 * toggle, and sends the picked positions to the server. Rows and toggles only change choice_;
 * showChoice then redraws the ticks, the yields and the strip of chosen companions from it, so
 * each change must end with that call. The reply handler works without the screen and has the list
 * rebuilt if the screen is open.
 */
#include "Script/FairyLayer/SpriteDecomposeLayer.h"

#include <map>
#include <set>

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/Fairy/FairyMessage.h"
#include "Script/FairyLayer/DecomposeChoice.h"

namespace {
constexpr int kCountFontSize = 16;

struct QualityToggle {
    const char* control;
    int quality;
};
constexpr QualityToggle kToggles[] = {{"threeStar", 3}, {"fourStar", 4}, {"fiveStar", 5}};

// A count of zero or less leaves the bare icon without a number.
Sprite* countedIcon(int64_t itemId, int64_t count) {
    Sprite* icon = itemIcon(itemId);
    if (count > 0) addCornerText(icon, std::to_string(count), kCountFontSize);
    return icon;
}

void fillStrip(UIScrollList& strip, const std::vector<Sprite*>& icons) {
    constexpr const char* kFrame = "map_ui_FRAME_FAIRY_RESOLVE_MATERIAL4_KR";
    // Three icons leave the strip still; the fourth makes it scrollable.
    constexpr size_t kScrollsFrom = 4;
    strip.clearChildrens();
    for (Sprite* icon : icons)
        Row::tappable(strip, KUI_BIN, kFrame, "map_ui_FRAME_FAIRY_RESOLVE_MATERIAL4_CLICKED_KR").picture(kFrame, icon);
    strip.setTouchEnabled(icons.size() >= kScrollsFrom);
}

class SpriteDecomposeLayer : public Screen {
public:
    static const ScreenStyle style;

    // Starts from the roster with nothing chosen. The toggles keep their marks.
    void listCandidates() {
        // The choice holds roster positions, and after a decomposition an old position could mean
        // another companion.
        choice_ = {};
        // The items hold handles to the rows, so they are emptied together with the list on the
        // screen.
        items_.clear();
        list("fairyList").clearChildrens();
        for (const DecomposeCandidate& candidate : decomposeCandidates()) addRow(candidate);
        showChoice();
    }

private:
    // Keeps a candidate with its row and tick, so that a new choice can be shown without building
    // the list again.
    struct ListItem {
        DecomposeCandidate candidate;
        Row row, tick;
    };

    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        onTap("hunshi1", [this] { showItemTip(button("hunshi1"), kSoulStoneItem); });
        onTap("hunshi2", [this] { showItemTip(button("hunshi2"), kEssenceItem); });
        // The two decompose buttons send the same choice and differ only in the flag that asks for
        // fragments.
        onTap("decompose2Hunshi", [this] { decompose(false); });
        onTap("decompose2Chips", [this] { decompose(true); });
        for (const QualityToggle& toggle : kToggles) {
            // The captured reference stays valid because kToggles lives as long as the program.
            onTap(toggle.control, [this, &toggle] { flip(toggle); });
            showMark(toggle, false);
        }
        listCandidates();
    }

    void addRow(const DecomposeCandidate& candidate) {
        const FairyBasicInfo& kind = getFairyBasicInfo(candidate.fairyId);
        const Row row = Row::tappable(list("fairyList"), KUI_BIN, "map_ui_FRAME_FAIRY_RESOLVE_MATERIAL_KR",
                                      "map_ui_FRAME_FAIRY_RESLOVE_MATERIAL_CLICKED_KR");
        row.picture("map_ui_FRAME_FAIRY_RESLOVE_MATERIAL_TEXT_KR", kind.getFairyIcon());
        row.label("map_ui_FRAME_FAIRY_RESOLVE_MATERIALNAME_KR", kind.name, {18, fairyQualityColor(kind.quality)});
        row.label("map_ui_FRAME_FAIRY_RESOLVE_MATERIALLEVEL_KR", numbered("Lv.", candidate.level), {18});
        row.label("map_ui_FRAME_FAIRY_RESOLVE_ZIZHI_KR", numbered(localized("M_QUALITY_1") + " ", kind.quality), {18});
        row.picture("map_ui_FRAME_FAIRY_RESOLVE_NO_KR");
        // The tick has a cell of its own, so that refreshFairyList can hide it without touching
        // the rest of the row.
        const Row tick = row.cell();
        tick.picture("map_ui_FRAME_FAIRY_RESOLVE_YES_KR");
        // The handler keeps its own copy of the candidate, as it runs long after this call has
        // ended.
        onTap(row.self(), row.ifInView([this, candidate] { tapped(candidate); }));
        items_.push_back({candidate, row, tick});
    }

    // Looks the companion up by position, not by kind, so two of the same kind can be chosen
    // separately. The quality marks do not follow: taking out one four-star companion leaves the
    // four-star toggle on.
    void tapped(const DecomposeCandidate& candidate) {
        if (choice_.has(candidate.pos))
            choice_.remove(candidate);
        else
            choice_.add(candidate);
        showChoice();
    }

    // Switching four-star on adds each listed companion of quality 4 to what is already chosen.
    // Switching it off takes out all of quality 4, also those that were tapped one by one.
    void flip(const QualityToggle& toggle) {
        // A quality that was not flipped before has no entry and reads as false, so its first flip
        // switches it on.
        const bool on = !togglesOn_[toggle.quality];
        togglesOn_[toggle.quality] = on;
        showMark(toggle, on);
        if (!on) choice_.removeQuality(toggle.quality);
        for (const ListItem& item : items_)
            if (on && item.candidate.quality == toggle.quality) choice_.add(item.candidate);
        showChoice();
    }

    void showMark(const QualityToggle& toggle, bool on) {
        constexpr int kBoxTag = 1, kMarkTag = 2;
        Node& node = nodeOf(toggle.control);
        putAtCentre(node, frameOf(KUI_BIN, "map_ui_FRAME_FAIRY_PTT_GENERAL_CHOOSE"), 1, kBoxTag);
        // The box is drawn in both states; only the mark depends on the toggle, with a null frame
        // for off.
        putAtCentre(node, on ? frameOf(KUI_BIN, "map_ui_FRAME_FAIRY_PTT_GENERAL_CHOOSE_SELECT") : nullptr, 2, kMarkTag);
    }

    void showChoice() {
        refreshFairyList();
        refreshFairyChips();
        refreshSelectedFairy();
    }

    void refreshFairyList() {
        const std::vector<int> positions = choice_.positions();
        // Built once per refresh, so that each row needs just a quick lookup.
        const std::set<int> chosen(positions.begin(), positions.end());
        for (const auto& [candidate, row, tick] : items_) {
            row.self().setSelected(chosen.contains(candidate.pos));
            tick.node()->setVisible(chosen.contains(candidate.pos));
        }
    }

    void refreshFairyChips() {
        std::vector<Sprite*> icons;
        for (const auto& [id, count] : choice_.fairyChips()) icons.push_back(countedIcon(id, count));
        fillStrip(list("fairyChipList"), icons);
        // Both pictures are set on each refresh, so a yield that has fallen to zero loses its old
        // number.
        picture("hunshi1Pic").setSprite(countedIcon(kSoulStoneItem, choice_.hunshiNum()));
        picture("hunshi2Pic").setSprite(countedIcon(kEssenceItem, choice_.jingyuanNum()));
    }

    void refreshSelectedFairy() {
        std::vector<Sprite*> icons;
        for (const DecomposeCandidate& chosen : choice_.selectedFairy()) icons.push_back(fairyIcon(chosen.fairyId));
        fillStrip(list("selectedFairyList"), icons);
    }

    // An empty choice gets a hint and sends nothing. The choice is not cleared here: that happens
    // in listCandidates once the reply has come.
    void decompose(bool intoFragments) {
        if (choice_.selectedFairy().empty()) return tell("M_CHOOSE_DECOMPOSE");
        sendFairyDecomposeReq(choice_.positions(), false, intoFragments);
    }

    std::vector<ListItem> items_;
    DecomposeChoice choice_;
    std::map<int, bool> togglesOn_;  // by quality
};

const ScreenStyle SpriteDecomposeLayer::style{.tag = UITagTable::SpriteDecomposeLayer,
                                              .file = "SpriteDecomposeUI",
                                              .layout = "spriteDecompose",
                                              .zOrder = 10,
                                              .closesOn = ClosesOn::nothing};

const Route route{UITagTable::SpriteDecomposeLayer, [] { openScreen<SpriteDecomposeLayer>(); }};
}  // namespace

// The server has taken the companions out of the roster before this comes.
void onReceiveFairyDecomposeRsp(const Message& reply) {
    // A reply with this flag neither tells the player anything nor resets the choice.
    if (reply.flag("req_info")) return;
    tell(reply.flag("is_fragments") ? "M_FAIRY_BAG_2" : "M_FAIRY_BAG_1");
    if (const auto screen = findScreen<SpriteDecomposeLayer>()) screen->listCandidates();
}
