/*
 * Shows one companion with its attributes, fetters, talents, skills and, on a second page, its
 * equipment. The preset decides the source: a catalogue record made from an id, or a position in
 * the player's own or another player's roster. findFairy fills fairy_ first, and the later steps
 * read that copy. Without a companion the buttons still work, but the content is not filled in.
 * The preset and the ownership of the companion also decide which action buttons are visible.
 */
#include "Script/FairyLayer/FairyInfoLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Equipment/EquipInfo.h"
#include "Script/Equipment/EquipUpgradeLayer.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/Fairy/FairyGetwayLayer.h"
#include "Script/Fairy/FairyLuaInterface.h"
#include "Script/Fairy/FairyOpeners.h"
#include "Script/Fairy/hangingText.h"
#include "Script/FairyLayer/FairyAdvanceLayer.h"
#include "Script/FairyLayer/FairyAttributeUpgradeLayer.h"
#include "Script/FairyLayer/FairyExchangeContactLayer.h"
#include "Script/FairyLayer/FairyInfoTexts.h"
#include "Script/FairyLayer/FairyLevelUpLayer.h"
#include "Script/FairyLayer/FairyListScreen.h"
#include "Script/FairyLayer/FairyMgr.h"
#include "Script/FairyLayer/FairyPortrait.h"
#include "Script/FairyLayer/FairyTrainLayer.h"
#include "Script/GameConfig/FairyTables.h"
#include "host/services/ItemManager.h"
#include "host/services/MainMenuLayer.h"

namespace {
// Elements count from 1, so element 1 takes the first entry, KingDungeon_4.png. An unreal element
// must not index the array and gets KingDungeon_1.png instead, the same badge as element 3.
Sprite* elementBadge(int element) {
    constexpr const char* kBadges[] = {"KingDungeon_4.png", "KingDungeon_5.png", "KingDungeon_1.png",
                                       "KingDungeon_2.png", "KingDungeon_3.png"};
    return frameOf("ccbResources/king_dungeon.plist",
                   FairyElement::isReal(element) ? kBadges[element - 1] : "KingDungeon_1.png");
}

// The caption takes the width that it needs; the content wraps in the rest, and gives the line its height.
void addLine(UIScrollList& list, float width, const FairyInfoLine& line) {
    constexpr int kTextSize = 16;
    const Color3 captionColor = line.isActive ? kFairyGold : kWhite;
    const Color3 contentColor = line.isActive ? kFairyPaleGold : kWhite;
    Node* node = Node::create();
    const float left =
        line.caption.empty() ? 0 : addHangingText(*node, {0, 0}, line.caption, {kTextSize, captionColor}).width;
    // With a width of 300 and a caption of 80, 220 is left for the content. A caption wider than
    // the list would give a negative width, so the rest stops at 0.
    const float rest = std::max(width - left, 0.f);
    const float height = addHangingText(*node, {left, 0}, line.content, {kTextSize, contentColor, rest}).height;
    // The text hangs from its top left corner while the list item is placed by its middle: a line
    // of 300 by 40 starts at -150, 20.
    node->setPosition({-width / 2, height / 2});
    Node* item = Node::create();
    item->addChild(node);
    list.AddBaseItem({width, height}, item);
}

// The width of the named frame sets the line width. An empty list gets a single inactive line with
// the text of noneKey.
void showLines(UIScrollList& list, const char* frame, const std::vector<FairyInfoLine>& lines, const char* noneKey) {
    const float width = frameSize(KUI_BIN, frame).width;
    for (const FairyInfoLine& line : lines) addLine(list, width, line);
    if (lines.empty()) addLine(list, width, {"", localized(noneKey)});
}

class FairyInfoLayer : public Screen {
public:
    static const ScreenStyle style;
    // The default preset, used when the screen is opened by its tag, means position 0 of the
    // player's own roster.
    explicit FairyInfoLayer(const FairyInfoPreset& preset = {}) : preset_(preset) {}

private:
    // showButtons runs even when no companion was found, so that buttons which need one are
    // hidden. Everything after the check dereferences fairy_.
    void InitLayer() override {
        findFairy();
        bindButtons();
        showButtons();
        showEquipmentPage(false);
        if (!fairy_) return;
        showHeader(*fairy_);
        showAttributes(*fairy_);
        showFettersAndTalents(*fairy_);
        showSkills(*fairy_);
        showEquipment();
        showGrade(fairy_->fairyGrade);
    }

    bool isById() const { return preset_.infoState == FairyInfoState::byId; }
    // True only for a companion found by position in the player's own roster. Upgrading skills and
    // reaching the equipment depend on it, and callers may dereference fairy_ once it holds.
    bool isOwn() const { return fairy_ && !isById() && !preset_.playId; }

    // By id, an item that stands for a companion is first turned into that companion. fairy_ stays
    // empty if the id or the position leads to nothing.
    void findFairy() {
        if (isById())
            fairy_ = catalogueFairy(fairyOfItem(preset_.fairyId));
        else if (const auto owned = getPlayerFairyByPos(preset_.fairyPos, preset_.playId))
            fairy_ = *owned;
    }

    // The roster position is copied into the handlers. Those bound with leadsAway close this
    // screen after opening their target, while the level-up, training and advance buttons leave it
    // open.
    void bindButtons() {
        const int pos = preset_.fairyPos;
        onTap("closeBtn", [this] { destroy(); });
        for (const char* name : {"fairyReplaceBtn", "fairyReplaceBtn2"})
            leadsAway(name, [] { G_SelectFairyToEquip(true); });
        leadsAway("fairyUnloadBtn", [pos] { G_EquipDownFairyFriend(pos); });
        leadsAway("fairyDropBtn", [this] {
            // Opened by id, the button works even if the catalogue has no such companion, because
            // it passes on the preset's id and not fairy_.
            if (isById() || fairy_) openFairyGetWayLayer(isById() ? preset_.fairyId : fairy_->fairyId);
        });
        leadsAway("fairyGroupBtn", [this] {
            setExchangeContactFairyId(fairy_ ? fairy_->fairyId : 0);
            showUILayerByTag(UITagTable::FairyExchangeContactLayer, true);
        });
        leadsAway("fairyInfoSkillUpgrade", [pos] { openFairyAttributeUpgradeLayer(pos); });
        onTap("fairyLevelupBtn", [pos] { openFairyLevelUpLayer(pos, LastLayer::backpack); });
        onTap("fairyTrainBtn", [pos] { openFairyTrainLayer(pos, LastLayer::backpack); });
        onTap("fairyAdvanceBtn", [pos] { openFairyAdvanceLayer(pos, LastLayer::backpack); });
        onTap("fairyInfoElementBtn", [] { MainMenuLayer::getMainMenuLayer()->ShowKingDungeonDescLayer(true); });
        onTap("gotoEuippBtn", [this] { showEquipmentPage(true); });
        onTap("evolveBackBtn", [this] { showEquipmentPage(false); });
        onTap("evolveUpdateBtn", [this] { strengthenEquipment(); });
    }

    // destroy comes last because some targets still read fairy_ and preset_ of this screen. The
    // target is moved into the handler, as it must outlive this call.
    void leadsAway(const char* name, std::function<void()> openTarget) {
        onTap(name, [this, openTarget = std::move(openTarget)] {
            openTarget();
            destroy();
        });
    }

    // The button state picks one of two groups: friendSlot shows replace and unload, backpack
    // shows replace and the three growth actions, and none hides both. The remaining buttons
    // depend on the companion itself.
    void showButtons() {
        setVisible({"fairyReplaceBtn2", "fairyReplaceText2", "fairyUnloadBtn", "fairyUnloadText"},
                   preset_.buttonState == FairyButtonState::friendSlot);
        setVisible({"fairyReplaceBtn", "fairyReplaceText", "fairyLevelupBtn", "fairyLevelupText", "fairyTrainBtn",
                    "fairyTrainText", "fairyAdvanceBtn", "fairyAdvanceText"},
                   preset_.buttonState == FairyButtonState::backpack);
        setVisible({"fairyGroupBtn", "fairyGroupText"},
                   fairy_ && !getFairyBasicInfo(fairy_->fairyId).getFetterTable().empty());
        setVisible({"fairyInfoSkillUpgrade", "fairyInfoSkillUpgradeText"}, isOwn() && isHighQualityFairy(*fairy_));
        // isOwn must stay in front, since it guards the dereference of fairy_.
        setVisible("gotoEuippBtn", isOwn() && fairy_->evolveState != 0);
    }

    void showHeader(const PlayerFairyInfo& fairy) {
        const FairyBasicInfo& kind = getFairyBasicInfo(fairy.fairyId);
        showFairyName(label("fairyName"), fairy.fairyId, fairy.fairyGrade);
        showFairyLevel(label("fairyLevel"), fairy.fairyLevel);
        setVisible("element_frame", kind.element != FairyElement::none);
        picture("element_frame").setSprite(elementBadge(kind.element));
        showFairyFigure(nodeOf("fairyFrame"), fairy.fairyId);
        label("fairyQuality").setString(getFairyQualityStr(kind.quality));
        label("fairyQuality").setColor(kFairyGold);
    }

    // Each attribute goes to the label numbered by its row, so a value of 120 is shown as +120.
    void showAttributes(const PlayerFairyInfo& fairy) {
        showAttackName(*this);
        for (const FairyAttrRow& row : fairyAttrRows())
            label(numbered("attrNum", row.number)).setString(numbered("+", attributeOf(fairy.fairyAttr, row.key)));
    }

    void showFettersAndTalents(const PlayerFairyInfo& fairy) {
        showLines(list("contactScrollList"), "map_ui_FRAME_FAIRY_INFO_TEXT_CONTACT1", fetterLines(fairy),
                  "M_FAIRY_NOLINK");
        showLines(list("talentScrollList"), "map_ui_FRAME_FAIRY_INFO_TEXT_TALENT1", talentLines(fairy),
                  "M_FAIRY_NOGENIUS");
    }

    // A text that cannot be built leaves its label as the layout has it.
    void showSkills(const PlayerFairyInfo& fairy) {
        if (auto text = attackText(fairy, generalAttackOf(fairy.fairyId))) label("skillText1").setString(*text);
        if (auto text = attackText(fairy, specialSkillOf(fairy.fairyId))) label("skillText2").setString(*text);
        if (auto text = helpSkillText(fairy.fairyId)) label("skillText3").setString(*text);
        label("rageNum").setString(std::to_string(GetFairyRageBasic(fairy.fairyId)));
        label("rageSpeedNum").setString(rageSpeedText(fairy));
    }

    void showGrade(int grade) {
        // Below these two grades the advance button keeps its normal look. Both grades change its
        // text and picture, and only kGodGrade adds the frame.
        if (grade != kAwakeningGrade && grade != kGodGrade) return;
        label("fairyAdvanceText").setString(localized("T_502028_name"));
        showAwakenImage(button("fairyAdvanceBtn"));
        if (grade == kGodGrade) showGodFrame(picture("god_rect"));
    }

    // evolveState holds the bag position of the equipment, with 0 for none. The item is looked up
    // on each call, not stored, so a tap on strengthen finds what lies at that position then. An
    // empty slot gives nullptr too.
    const ItemRecord* evolveEquipment() const {
        if (!isOwn() || fairy_->evolveState == 0) return nullptr;
        const ItemRecord* item = ItemManager::Get()->findItemByPos(fairy_->evolveState);
        return item && !item->isEmpty ? item : nullptr;
    }

    void showEquipment() {
        constexpr int kLabels = 3;
        const ItemRecord* item = evolveEquipment();
        if (!item) return;
        int number = 0;
        // There are three labels, so later attributes are cut off. With two attributes the third
        // label is not touched. Values are taken at the item's present level.
        for (const EquipInfo::Basic& basic : getEquipInfo(item->getItemId()).basicInfo | std::views::take(kLabels))
            label(numbered("evolveAtt", ++number))
                .setString(getEquipAttrLine(basic.attribute, basic.valueAt(item->itemLevel)));
    }

    // The two containers exclude each other, so both must be switched together.
    void showEquipmentPage(bool shown) {
        setVisible("equipContainer", shown);
        setVisible("tianfuContainer", !shown);
    }

    // The position is handed over before the upgrade screen opens, because opening by tag carries
    // no argument. Without equipment the tap does nothing.
    void strengthenEquipment() {
        if (!evolveEquipment()) return;
        setUpgradedEquipPos(fairy_->evolveState);
        showUILayerByTag(UITagTable::EquipUpgradeLayer, true);
    }

    FairyInfoPreset preset_;
    std::optional<PlayerFairyInfo> fairy_;  // as it was at the opening
};

const ScreenStyle FairyInfoLayer::style{
    .tag = UITagTable::FairyInfoLayer, .file = "FairyInfoUI", .layout = "FairyInfoUI", .zOrder = 20};

const Route route{UITagTable::FairyInfoLayer, [] { openScreen<FairyInfoLayer>(); }};

void qorCloseFairyInfoLayer() { closeScreen<FairyInfoLayer>(); }
}  // namespace

void openFairyInfoLayer(const FairyInfoPreset& preset) { openScreen<FairyInfoLayer>(preset); }

void ShowFairyInfoLayer(int fairyId) { openFairyInfoLayer({.infoState = FairyInfoState::byId, .fairyId = fairyId}); }

BRIDGE_FUNCTION(ShowFairyInfoLayer);
BRIDGE_FUNCTION(qorCloseFairyInfoLayer);
