/*
 * Lets the player pick a companion, then one of its skills, and spend a skill point to raise it. A
 * choice runs downwards: the companion rebuilds the skill rows, a row sets the chosen index, and
 * the index fills the description, level limit and materials. The upgrade button sends the
 * companion's position and the skill's id. The reply goes into the roster and, if that companion
 * is still chosen, into the list too, and the same path redraws the details.
 */
#include "Script/FairyLayer/FairyAttributeUpgradeLayer.h"

#include <algorithm>

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/FairyLayer/FairyListScreen.h"
#include "Script/FairyLayer/FairySkillManager.h"
#include "Script/FairyLayer/FairySkillPoints.h"
#include "host/services/UserData.h"

namespace {
const FairyListLook kLook{.row = "map_ui_FRAME_FAIRY_SKILL_LIST",
                          .chosenRow = "map_ui_FRAME_FAIRY_SKILL_LIST_CHOOSE",
                          .icon = "map_ui_FRAME_FAIRY_SKILL_LIST_ICON_FRAME",
                          .name = "map_ui_FRAME_FAIRY_SKILL_LIST_NAME",
                          .level = "map_ui_FRAME_FAIRY_SKILL_LIST_LV",
                          .quality = "map_ui_FRAME_FAIRY_SKILL_LIST_QUALITY",
                          .state = "map_ui_FRAME_FAIRY_SKILL_LIST_STATE",
                          .marks = {"map_ui_FRAME_FAIRY_SKILL_ICON_FIGHT", "map_ui_FRAME_FAIRY_SKILL_ICON_HELP",
                                    "map_ui_FRAME_FAIRY_SKILL_ICON_FRIEND"},
                          .badges = {"map_ui_FRAME_FAIRY_SKILL_ICON_WATER", "map_ui_FRAME_FAIRY_SKILL_ICON_FIRE",
                                     "map_ui_FRAME_FAIRY_SKILL_ICON_WIND", "map_ui_FRAME_FAIRY_SKILL_ICON_SOIL",
                                     "map_ui_FRAME_FAIRY_SKILL_ICON_THUNDER"},
                          .tabs = {"map_ui_FRAME_FAIRY_SKILL_ICON_WATER1", "map_ui_FRAME_FAIRY_SKILL_ICON_FIRE1",
                                   "map_ui_FRAME_FAIRY_SKILL_ICON_WIND1", "map_ui_FRAME_FAIRY_SKILL_ICON_SOIL1",
                                   "map_ui_FRAME_FAIRY_SKILL_ICON_THUNDER1"}};

constexpr int kMostSkillPoints = 10;
constexpr int kRecoveryTime = 5;  // of one point, as its text tells the player

// Carries the position from openFairyAttributeUpgradeLayer to the route below, whose opening
// function takes no argument.
Preset<int> curFairyPos;

// Help skill, general attack, special skill, rage skill.
bool comesBefore(const FairySkill& first, const FairySkill& second) {
    // Whether a skill is a rage skill decides first, then the higher id wins: 4100 stands before
    // 3900, and a rage skill after both, whatever its id.
    return first.isRageSkill() != second.isRageSkill() ? second.isRageSkill() : first.id > second.id;
}

// The rage test must come first, as the id limit divides only the remaining skills.
const char* kindIconOf(const FairySkill& skill) {
    constexpr int kFirstGeneralAttack = 4000;  // the special skills lie below
    if (skill.isRageSkill()) return "map_ui_FRAME_FAIRY_SKILL1_ICON3";
    return skill.id < kFirstGeneralAttack ? "map_ui_FRAME_FAIRY_SKILL1_ICON2" : "map_ui_FRAME_FAIRY_SKILL1_ICON1";
}

// In percent, before cultivation.
double baseValueOf(const PlayerFairyInfo& fairy, const FairySkill& skill, const Table::Row& row) {
    // A rage skill's value comes from the companion, not from the skill's row. For the others a
    // hurt of 100 with an awakening bonus of 20 gives 120 from kGodGrade on, and 100 below it.
    if (skill.isRageSkill()) return baseRageSpeedOf(fairy.fairyId);
    return plus(row.number("hurt"), fairy.fairyGrade >= kGodGrade ? getFairyAwakSkillHertBySkillID(skill.id) : 0);
}

// Division cuts the rest off: 19,999 becomes 1 and the ten-thousand sign, 250,000,000 becomes 2
// and the hundred-million sign. The larger unit is tested first, because such a number would pass
// the smaller test too.
std::string shortNumber(int64_t number) {
    constexpr int64_t kHundredMillion = 100'000'000, kTenThousand = 10'000;
    if (number >= kHundredMillion) return std::to_string(number / kHundredMillion) + localized("M_ONE_HUNDRED_MILLION");
    if (number >= kTenThousand) return std::to_string(number / kTenThousand) + localized("M_TENTHOUSAND");
    return std::to_string(number);
}

class FairyAttributeUpgradeLayer : public FairyListScreen {
public:
    static const ScreenStyle style;
    explicit FairyAttributeUpgradeLayer(int firstPos = 0) : FairyListScreen(kLook), firstPos_(firstPos) {}

private:
    void InitLayer() override {
        onTap("attributeCloseBt", [this] { destroy(); });
        onTap("upgradeBt", [this] { cultivate(); });
        onEvent(GM_ATTR_PLAYER_SKILL_POINT_ADD, [this] { showSkillPoints(); });
        onMessageForTheRun<FairyAttributeUpgradeLayer, &FairyAttributeUpgradeLayer::onReceiveCSFairySkillCultivateRsp>(
            "CSFairySkillCultivateRsp");
        listenForSkillPointPurchases();
        setUpTabs();
        listFairys(firstPos_, Order::qualityFirst);
        if (selected()) refreshAttributeInfo(0);  // a second time, so the first companion may lose two skills at once
        refreshPlayerInfo();
    }

    void onSelected() override { refreshAttributeInfo(0); }

    // Null when no companion is chosen or the index lies past the end, as it can after a skill has
    // dropped out. The pointer leads into the companion's own vector, so don't keep it across a
    // refreshAttributeInfo or a reply, which reorder, shorten or replace that vector.
    const FairySkill* selectedSkill() const {
        return selected() && skillIndex_ < selected()->fairySkill.size() ? &selected()->fairySkill[skillIndex_]
                                                                         : nullptr;
    }

    // Needs a chosen companion. Sorting and removal come before the rows are built, so that row n
    // and skill n are the same skill; selectSkill and selectedSkill rely on that.
    void refreshAttributeInfo(size_t index) {
        skillRows_.clear();
        list("fairyAttList").clearChildrens();
        std::vector<FairySkill>& skills = selected()->fairySkill;
        std::ranges::stable_sort(skills, comesBefore);
        // A skill without materials can't be cultivated. Each refresh takes out just one of those.
        const auto spent = std::ranges::find_if(skills, [](const FairySkill& skill) { return skill.consume.empty(); });
        // The index is not adjusted for the removal. If index 1 was chosen and that skill drops
        // out, index 1 now means the skill after it; if it was the last, none is chosen and the
        // details are hidden.
        if (spent != skills.end()) skills.erase(spent);
        for (const FairySkill& skill : skills) addSkillRow(skill);
        selectSkill(index);
    }

    void addSkillRow(const FairySkill& skill) {
        const Row row = Row::tappable(list("fairyAttList"), KUI_BIN, "map_ui_FRAME_FAIRY_SKILL_CHOOSE_FRAME",
                                      "map_ui_FRAME_FAIRY_SKILL_CHOOSE");
        // The capture takes the size before the row is added, which is this row's own index.
        onTap(row.self(), row.ifInView([this, index = skillRows_.size()] { selectSkill(index); }));
        // Added before the table is asked: an unknown skill keeps an empty row, and the indices of
        // the rows after it still match.
        skillRows_.push_back(row);
        const Table::Row known = getFairySkillBySkillID(skill.id);
        if (!known) return;
        row.picture(kindIconOf(skill));
        // Shows the base and the cultivated part as one sum: 120 and 15 give 135.
        row.label("map_ui_FRAME_FAIRY_SKILL1_TEXT",
                  localized(skill.isRageSkill() ? "M_FAIRY_SKILL10" : "M_FAIRY_SKILL9",
                            baseValueOf(*selected(), skill, known) + skill.val));
    }

    // An index past the end leaves the highlight where it is, but still refreshes the details,
    // which are then hidden.
    void selectSkill(size_t index) {
        skillIndex_ = index;
        if (index < skillRows_.size()) highlight_.moveTo(skillRows_[index]);
        refreshOneSpriteAtt();
    }

    // No chosen skill and a skill missing from the table are treated alike: descriptions, level
    // limit and materials are hidden.
    void refreshOneSpriteAtt() {
        const FairySkill* skill = selectedSkill();
        const Table::Row known = skill ? getFairySkillBySkillID(skill->id) : Table::Row();
        setVisible({"nowSkillDes", "nextSkillDes"}, static_cast<bool>(known));
        // A limit of 0 means there is no level to ask for.
        setVisible("reqLevel", known && skill->limit > 0);
        showMaterials(known ? skill->consume : std::vector<ItemPair>());
        if (!known) return;
        // Both descriptions share one base and differ only in the bonus, so the player compares
        // like with like.
        const auto described = [&, base = baseValueOf(*selected(), *skill, known)](int bonus) {
            return localized(known.text("skill_description"), skillValueText(base + bonus));
        };
        // Levels count from 0 in the data and from 1 on the screen: lv 0 reads as 1 now and 2
        // next.
        label("nowSkillDes").setString(localized("M_FAIRY_SKILL3", plus(skill->lv, 1)) + described(skill->val));
        label("nextSkillDes").setString(localized("M_FAIRY_SKILL4", plus(skill->lv, 2)) + described(skill->next_val));
        label("reqLevel").setString(localized("M_FAIRY_SKILL2", skill->limit));
        // The one skill point that cultivate() tests for.
        label("curNeed").setString("1");
    }

    // Slots beyond the materials are hidden, so an empty list clears all four. A fifth material
    // would not be shown.
    void showMaterials(const std::vector<ItemPair>& materials) {
        constexpr size_t kSlots = 4;
        for (size_t slot = 0; slot < kSlots; ++slot) {
            Button& place = button(numbered("needRes", slot + 1));
            place.setVisible(slot < materials.size());
            if (slot < materials.size()) showItem(place, materials[slot], {.tip = kNoTip});
        }
    }

    void refreshPlayerInfo() {
        label("curHave1").setString(shortNumber(UserData::GetUserInfo().m_gold));
        label("curHave2").setString(shortNumber(UserData::GetUserInfo().m_player_exploit));
        label("needTime").setString(localized("M_FAIRY_SKILL8", kRecoveryTime));
        showSkillPoints();
    }

    void showSkillPoints() {
        label("curHave3").setString(fillText("%d/%d", {UserData::GetUserInfo().m_skill_pint, kMostSkillPoints}));
    }

    // Materials and the level limit are the server's to test.
    void cultivate() {
        // Comes before the test for a skill, so a player without points gets the offer even when
        // nothing is chosen.
        if (UserData::GetUserInfo().m_skill_pint < 1) return offerSkillPoint();
        if (isListEmpty() || !selectedSkill()) return;
        sendAndWait("CSFairySkillCultivateReq", {{"pos", selected()->pos}, {"skill_id", selectedSkill()->id}});
    }

    void onReceiveCSFairySkillCultivateRsp(const Message& reply) {
        if (!selected() || !reply.has("fairy_infos")) return;
        const Message wire = reply.message("fairy_infos");
        // The player may have moved to another companion while the reply was under way. The listed
        // one is replaced only if the positions agree; the roster is updated in both cases.
        if (selectedSkill() && wire.number("fairy_pos") == selected()->pos) {
            *selected() = PlayerFairyInfo::create(wire);
            // The new copy has to be sorted and thinned out again before its skills can be matched
            // to rows. The chosen index is kept, not the skill's id.
            refreshAttributeInfo(skillIndex_);
        }
        updateUserFairys(toInt(wire.number("fairy_pos")), wire);
        refreshPlayerInfo();
        tell("M_AD_TEXT3");
    }

    int firstPos_;
    std::vector<Row> skillRows_;
    RowHighlight highlight_;
    // Counts in both skillRows_ and the sorted skills of the chosen companion.
    size_t skillIndex_ = 0;
};

const ScreenStyle FairyAttributeUpgradeLayer::style{.tag = UITagTable::FairyAttributeUpgradeLayer,
                                                    .file = "FairyAttributeUpgrade",
                                                    .layout = "FairyAttUpgradeLayout",
                                                    .zOrder = 10,
                                                    .onStack = true};

const Route route{UITagTable::FairyAttributeUpgradeLayer,
                  [] { openScreen<FairyAttributeUpgradeLayer>(curFairyPos.take()); }};
}  // namespace

// The preset is taken only when the route opens the screen. Set while the screen is already there,
// it would wait and steer some later opening.
void openFairyAttributeUpgradeLayer(int firstPos) {
    if (!findScreen<FairyAttributeUpgradeLayer>()) curFairyPos.set(firstPos);
    showUILayerByTag(UITagTable::FairyAttributeUpgradeLayer, true);
}
