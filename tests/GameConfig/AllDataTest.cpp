// The one check over all static game data: every reference leads somewhere, nothing that is counted up has a gap.
// Whoever adds a table or a column adds its lines here.
#include <map>
#include <set>

#include "Script/GameConfig/Cells.h"
#include "Script/GameConfig/DailyPlayTables.h"
#include "Script/GameConfig/FairyTables.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/GameConfig/Localization.h"
#include "Script/GameConfig/ShopTables.h"
#include "Script/GameConfig/WorldTables.h"
#include "tests/ClientTest.h"
#include "tests/GameConfig/References.h"
#include "tests/OwnFiles.h"

namespace {
using namespace references;
using AllDataTest = ClientTest;

// These kinds differ in the tables that may hold the id. Use `item` where a companion would be
// wrong, and `thing` where a reward may be either.
const Kind item = row("Items EquipmentItems"), companion = row("fairys"), thing = row("Items EquipmentItems fairys"),
           monster = row("MonsterBasicInfomation"), instance = row("instances");
// For example "416001/5;400100/1": entries are split at the semicolon, each into an id and a
// number. An entry with one part or three is an error.
const Kind itemPairs = list(';', entry('/', {item, number()}));
// Like itemPairs, but with a second number behind the first, as in id/number/number.
const Kind drops = list(';', entry('/', {item, number(), number()}));
const Kind cells = list(';', entry('/', {number(), number()}));

// Kinds 1 and 7 of the goals of an evolution ask for an item.
const Kind goal = [](Table::Row from, std::string_view cell) {
    // Compares the slash too, so that a kind such as 10 isn't taken for kind 1. The middle part is
    // then looked up as an item, while for other kinds it just has to be a number.
    return entry('/', {number(), cell.starts_with("1/") || cell.starts_with("7/") ? item : number(), number()})(from,
                                                                                                                cell);
};

// Of the lists of special behaviour, some hold effects, some monsters, and the others animations: a monster's id and
// two digits.
const Kind behaving = [](Table::Row from, std::string_view cell) {
    // Looks up the first five digits as a monster and leaves the last two unchecked: a cell of
    // seven digits leads to the monster named by its first five. Anything shorter than five is no
    // monster and just has to be a number.
    return cell.size() < 5 ? number()(from, cell) : monster(from, cell.substr(0, 5));
};

// An announcement consists of texts and of places for a player, an item, a companion and a number, 1 to 4.
const Kind token = [](Table::Row from, std::string_view cell) {
    // The length decides: a single character has to be one of the places, and anything longer is
    // the key of a text. A text whose key had one character couldn't be told apart.
    return (cell.size() == 1 ? form("[1-4]", "a place") : text())(from, cell);
};

// Each line names a table, its columns separated by spaces, and the kind that their cells must
// have. A column may stand on several lines and must then satisfy each of them. In a pattern, {}
// stands for the cell and a name in braces for another column of the same row: "40{}" turns 2001
// into 402001. A line without columns says that the table is known and leads nowhere. Cells that
// aren't covered here are reported by EveryTableSaysWhereItLeads.
const std::vector<Reference> allReferences = {
    {"Activity", "Activity_Icon", icon()},
    {"Activity", "Activity_Name Activity_Description Activity_Time", text()},
    {"Activity", "enter_time open_time stop_time enter_time_2 open_time_2 stop_time_2",
     form("[0-2][0-9](/[0-5][0-9]){2}", "a time of day")},
    {"ActivityCentre", "Award1 Award2", list(';', entry('/', {thing, number(), number()}))},
    {"ActivityCentre", "Activity_Qualification", list(';', entry('/', {number(), number(), number()}))},
    {"ActivityCentre", "extend_1", anything()},
    {"ActivityCentre", "extend_2", entry('/', {number(), number(), number(), number()})},
    {"AnimLinkTable", "id Down Up", behaving},
    {"AwardDaily", "Task_Text", text()},
    {"AwardDaily", "Task_LookFace", icon()},
    {"AwardDaily",
     "RaidDrops1 RaidDrops2 RaidDrops3 RaidDrops4 RaidDrops5 RaidDrops6 RaidDrops7 RaidDrops8 RaidDrops9 RaidDrops10 "
     "RaidDrops11",
     entry('/', {item, number()})},
    {"badgeunlock"},
    {"buffs", "buff_icon", frame()},
    {"buffs", "buff_shuoming", text()},
    {"buffs", "fairy_id", companion},
    {"channel", "channel_name", anything()},
    {"Characters", "class", text("M_NEWEQUIP_ROLEHINT_{}")},
    {"Characters", "Name Description", anything()},
    {"Characters", "PictureFile attrPic", picture()},
    {"Characters", "HeadPicture bagHeadPic", frame()},
    {"Class_level", "Text", text()},
    {"Class_level", "Class_ICON", frame()},
    {"Constellation"},
    {"Controls"},
    {"dailyreceive", "Dailyreceive_icon", icon()},
    {"dailyreceive", "Dailyreceive_name", text()},
    {"dailyreceive", "start_time_1 end_time_1 start_time_2 end_time_2", list('/', number())},
    {"Daily_Goals", "Task_LookFace", icon()},
    {"Daily_Goals", "OpenLayerName", screen()},
    {"Daily_Goals", "Task", row("tasks")},
    {"Daily_Goals", "Task_Text Inlay_Text Card_Brand_Text Reputation_Text Diamond_Text Medal_Text", text()},
    {"Daily_Goals", "Money_Text Exp_Text Exploit_Text Drawing_Text Fighting_Text", text()},
    {"dailytask", "Dailytask_Name Dailytask_Description", text()},
    {"DailyTaskReward"},
    {"Dower", "ID", row("Items")},
    {"Dower_Fairy", "Fairy_ID", companion},
    {"End_Prompt", "Text", text()},
    {"End_Prompt", "LookFace", icon()},
    {"End_Prompt", "OpenLayerName", screen()},
    {"EquipIntensify", "ID", row("EquipmentItems")},
    {"Equipment_Awaken", "Nature_ID_Name", text()},
    {"EquipmentItems", "LookFace", icon()},
    {"EquipmentItems", "Name Description", text()},
    {"EquipmentItems", "Name_Text", says("{Name}")},
    {"EquipmentItems", "Character", row("Characters")},
    {"EquipQuality", "id", row("EquipmentItems")},
    {"ExchangeItems", "FromItems ToItems", list(';', entry('/', {thing, number()}))},
    {"ExchangeParameter", "FromItems", itemPairs},
    {"Explore", "UI_ID", entry('/', {form("[12]", "a choice"), companion})},
    {"Explore", "LookFace", picture("UI/{}.png")},
    {"Explore", "UI_Name Event Option1_Text Option2_Text", text()},
    {"Fairy_Awaken", "ID", valueOf("fairyskill", "skill_ID")},
    {"Fairy_Awaken", "fairy_ID", companion},
    {"Fairy_Awaken", "skill_description", text()},
    {"Fairy_Evolve", "id", companion},
    {"Fairy_Evolve", "id", row("EquipmentItems", "40{}")},  // what an evolved companion gives its hero
    {"Fairy_Evolve", "id", frame("map_ui_system_icon_FRAME_ICON_FAIRY_{}_EVOLVE")},
    {"Fairy_Evolve_task", "Fairy_ID", row("Fairy_Evolve")},
    {"Fairy_Evolve_task", "Evolve_Task_text", text()},
    {"Fairy_Evolve_task", "Evolve_Task_goal", goal},
    {"Fairy_getway", "id", thing},
    {"Fairy_getway", "Drop_system_icon1 Drop_system_icon2 Drop_system_icon3 Drop_system_icon4", icon()},
    {"Fairy_getway", "Drop_system_UI1 Drop_system_UI2 Drop_system_UI3 Drop_system_UI4", screen()},
    {"Fairy_Parameter", "True_Low False_Low True_High False_High", weights(0, 100)},
    {"Fairy_Quality"},
    {"fairys", "skill_ID skill2_ID skill3_ID", valueOf("fairyskill", "skill_ID")},
    {"fairys", "Name skill_name skill_description skill2_description skill3_description", text()},
    {"fairys", "getway_description map_name", text()},
    {"fairys", "icon skill_icon", icon()},
    {"fairyskill", "fairy_ID", companion},
    {"fairyskill", "enemy_inrange", list(';', number())},
    {"fairyskill", "skill_description", text()},
    {"fairyskill", "add_status_player", valueOf("buffs", "buff_id")},
    {"fairysunlock"},
    {"FeedBackData", "name", anything()},
    {"Fetter_Fairy", "Fairy", companion},
    {"Fetter_Fairy", "Fairy_ID", list(';', row("fairys EquipmentItems"))},
    {"Fetter_Fairy", "Fetter_Name", text()},
    {"Function_Preview", "Task_LookFace", frame()},
    {"Function_Preview", "Function_show", text()},
    {"Function_Preview", "UI_Jump", anything()},  // some are the preview's own words
    {"Function_Preview", "item_id", list(';', number())},
    {"GM"},
    {"Harness", "Harness_Name", text()},
    {"Harness", "Harness_ID", list(';', row("EquipmentItems"))},
    {"help", "title_text answer_text", text()},
    {"instances", "RaidName", text()},
    {"instances", "Icon", icon()},
    {"instances", "MapID TransDestination", valueOf("Map_Basic", "MapID")},
    {"instances", "HeroBornCoordinate TransCoordinate", cells},
    {"instances", "Type", text("FAIRY_DROPINSTANCE_{}")},
    {"instances", "Chapter", text("FAIRY_DROPCHAPTER_{}")},
    {"instances", "Chapter", text("M_INSTANCE_NAME{}")},
    {"instances", "RaidDrops1 RaidDrops2", drops},
    {"Items", "LookFace", icon()},
    {"Items", "Name description Tip", text()},
    {"Items", "Name_text", says("{Name}")},
    {"Level"},
    {"Localization", "key SimpleChinese", anything()},
    {"Lv_Lottery", "Award", drops},
    {"Lv_Lottery", "Award", weights(2, 100)},
    {"Manor_war", "Manor_name", text()},
    {"Manor_war", "Base_reward Change_reward Chance_reward Base_score Change_score", itemPairs},
    {"Map_Basic", "RaidID", instance},
    {"Map_Basic", "RaidName", text()},
    {"Map_Basic", "Icon", icon()},
    {"Map_Basic", "HeroBornCoordinate", cells},
    {"Map_Basic", "RaidDrops1 RaidDrops2 RaidDrops3 RaidDrops4 RaidDrops5", drops},
    {"Map_Basic", "Spirit1 Spirit2 Spirit3", list(';', entry('/', {companion, number(), number(), number()}))},
    {"MapMonsterInformation", "id", instance},
    {"MapMonsterInformation", "Maps", list(';', entry(':', {valueOf("Map_Basic", "MapID"), list('/', monster)}))},
    {"Marquee", "text_id", list('/', token)},
    {"Marquee", "RGB_number", form("([0-9]+/[0-9]+/[0-9]+;)+", "a row of colours")},
    {"Monster_Basic", "RaidID", instance},
    {"Monster_Basic", "MonsterID", monster},
    {"MonsterBasicInfomation", "Name", text()},
    {"MonsterBasicInfomation", "Skill", list(';', row("MonsterSkills"))},
    {"MonsterInfo", "list", anything()},
    {"MonsterInfo", "ids", list(';', behaving)},
    {"MonsterSkills", "link_skill", row("MonsterSkills")},
    {"MonsterSkills", "up_offset down_offset effect_fixpoint", cells},
    {"month_card"},
    {"npc_map", "npc_id", row("npcs")},
    {"npc_map", "npc_type", text()},
    {"npc_map", "map_id", valueOf("Map_Basic", "MapID")},
    {"npcs", "Name motto", text()},
    {"npcs", "HeadIcon TypeIcon", icon()},
    {"npcs", "BodyIcon", picture("UI/{}.png")},
    {"Quality_Money",
     "Quality0_Article Quality1_Article Quality2_Article Quality3_Article Quality4_Article Quality5_Article",
     itemPairs},
    {"recruit", "RaidDrops1 RaidDrops2 RaidDrops3 RaidDrops4 RaidDrops5 RaidDrops6 RaidDrops7 RaidDrops8",
     entry('/', {thing, number()})},
    {"Recharge"},
    {"SearchSpirit", "id", columnsAddUp("Stone1 Stone2 Stone3 Stone4 Fail Fragment", 100)},
    {"ShowActivity", "Activity_Name", anything()},
    {"ShowActivity", "Activity_Content", form(".*[$]", "a row of segments")},
    {"ShowActivity", "Font_Color", entry('/', {number(), number(), number()})},
    {"ShowActivity", "ButtonID_Text", text()},
    {"Sing_in", "Vip_number", frame("map_ui_system_icon_FRAME_ICON_DOUBLE_VIP{}")},
    {"Sing_in", "Reward", itemPairs},
    {"Skill_Item", "id", row("Items")},
    {"Skill_Item", "stun_influence", text("M_NEWEFFECT_STUN_INFLUENCE_{Type}")},
    {"Skill_Item", "speed_influence", text("M_NEWEFFECT_SPEED_INFLUENCE_{Type}")},
    {"Skill_Item", "frozen_influence", text("M_NEWEFFECT_FROZEN_INFLUENCE_{Type}")},
    {"Skill_Item", "dot_influence", text("M_NEWEFFECT_DOT_INFLUENCE_{Type}")},
    {"Skill_Item", "continue_time", text("M_NEWEFFECT_CONTINUE_TIME_{Type}")},
    {"Skill_Item", "back_hurt", text("M_NEWEFFECT_BACK_HURT_{Type}")},
    {"Skill_Item", "leech_influence", text("M_NEWEFFECT_LEECH_INFLUENCE_{Type}")},
    {"skills_ui", "skill_icon", frame()},
    {"skills_ui", "skill_name skill_description", text()},
    {"skills_ui", "core_attribute", list('/', number())},
    {"skills_ui", "role_type", row("Characters")},
    {"skills_ui", "unlock_level", number()},
    {"spriteDataList", "Sheet", form("(mapBin|spriteBin|Decoration|UI)/[A-Za-z0-9_]+\\.bin", "a sheet file")},
    {"spriteDataList", "Texture", form("(mapBin|spriteBin|Decoration|UI)/[A-Za-z0-9_]+\\.png", "a texture")},
    {"StarReward", "raidID2", list(';', instance)},
    {"StarReward", "raidname", text()},
    {"StarReward", "starneed", entry(';', {number(), number(), number()})},
    {"StarReward", "raiddrops1 raiddrops2 raiddrops3", itemPairs},
    {"Star_Equip"},
    {"Target", "Unlock_task", row("tasks")},
    {"Target", "Previous_Target", row("Target")},
    {"Target", "Target_Description", text()},
    {"Target", "Target_Content", entry('/', {number(), number(), number()})},
    {"Target", "Open_Systemicon", icon()},
    {"Target", "Link_UI", screen()},
    {"Target", "Reward1 Reward2 Reward3 Reward4", entry('/', {thing, number()})},
    {"tasks", "Pre_task", row("tasks")},
    {"tasks", "Task_step", list(';', entry('/', {number(), number(), number()}))},
    {"tasks", "lead_instance", instance},
    {"tasks", "Common_reward", list(';', entry('/', {thing, number()}))},
    {"tasks", "Task_name Task_description Receive_text Complete_text", list(';', text())},
    {"tasks", "NPC_receivetask NPC_talk", row("npcs")},
    {"Title", "id", frame("map_ui_title_FRAME_{}")},
    {"Title", "Unlock_condition", list(';', entry('/', {number(), number(), number()}))},
    {"Title", "Unlock_text Learn_name", text()},
    {"Title", "Learn_ID", row("Title")},
    {"Title", "Cost", itemPairs},
    {"Title", "Cost", entry('/', {frame("map_ui2_FRAME_TITLE_ICON_{}"), number()})},
    {"TopUp", "Start_Time End_Time", list('/', number())},
    {"TopUp", "LookFace", icon()},
    {"TopUp", "Test", text()},
    {"TopUp_Award", "Headline_Text Content_Text", text()},
    {"TopUp_Award", "Base_Map", picture("UI/{}.png")},
    {"TopUp_Award", "StartTime StopTime", list('/', number())},
    {"TopUp_Award", "Award", list(';', entry('/', {thing, number()}))},
    {"Vip", "level", text("M_PAYHINT_VIP{}REWARD")},
    {"Wish", "Expend", itemPairs},
};

// First and last key of each run, with an optional step: 30100 to 30500 by 100 means five rows. A
// table may have several runs. A row that follows directly on the last one is reported as well, so
// whoever appends a row has to raise the limit here.
const std::vector<Series> allSeries = {
    {"buffs", 1, 308},
    {"Characters", 1, 12},
    {"Class_level", 1001, 1035},
    {"DailyTaskReward", 1, 100},
    {"Dower", 1, 1050},
    {"EquipIntensify", 1, 181},
    {"Equipment_Awaken", 1, 78},
    {"ExchangeItems", 100, 103},
    {"ExchangeItems", 1700, 1715},
    {"ExchangeItems", 2700, 2719},
    {"ExchangeItems", 2800, 2810},
    {"ExchangeParameter", 10700, 10700},
    {"ExchangeParameter", 20000, 20005},
    {"ExchangeParameter", 20010, 20014},
    {"ExchangeParameter", 20060, 20072},  // one for each hero dungeon
    {"ExchangeParameter", 20100, 20100},
    {"ExchangeParameter", 20200, 20201},
    {"ExchangeParameter", 20300, 20300},
    {"ExchangeParameter", 20500, 20501},
    {"ExchangeParameter", 20510, 20510},
    {"ExchangeParameter", 20700, 20704},
    {"ExchangeParameter", 20790, 20791},
    {"ExchangeParameter", 20800, 20801},
    {"ExchangeParameter", 20900, 20901},
    {"ExchangeParameter", 21000, 21001},
    {"ExchangeParameter", 21050, 21052},
    {"ExchangeParameter", 21060, 21062},
    {"ExchangeParameter", 21073, 21077},
    {"ExchangeParameter", 21081, 21081},
    {"ExchangeParameter", 21100, 21100},
    {"ExchangeParameter", 21299, 21302},
    {"ExchangeParameter", 30100, 30500, 100},
    {"ExchangeParameter", 30710, 30719},
    {"ExchangeParameter", 31030, 31032},
    {"ExchangeParameter", 31040, 31040},
    {"ExchangeParameter", 31053, 31053},
    {"ExchangeParameter", 31060, 31064},
    {"ExchangeParameter", 40090, 40120, 10},
    {"Explore", 1000, 1041},
    {"Fairy_Awaken", 1, 48},
    {"Fairy_Evolve_task", 1, 240},
    {"Fairy_Quality", 1, 100},
    {"fairys", 2001, 2131},
    {"fairyskill", 1, 419},
    {"help", 1, 49},
    {"instances", 270001, 270013},  // hero dungeons
    {"instances", 295001, 295025},  // guild dungeons
    {"instances", 295201, 295213},  // escorts
    {"Level", 1, 100},
    {"Function_Preview", 1, 21},
    {"Lv_Lottery", 1000, 1023},
    {"Manor_war", 1001, 1004},
    {"Map_Basic", 1, 888},
    {"Monster_Basic", 1, 14003},
    {"npc_map", 1, 10},
    {"Quality_Money", 1, 250},
    {"SearchSpirit", 1, 5},
    {"Sing_in", 1, 28},
    {"spriteDataList", 1, 120},
    {"StarReward", 1, 47},
    {"Title", 492001, 492025},  // for lighting talents
    {"Vip", 0, 15},
};

// Tables without an entry among the runs above. Just the number of rows is held here, so adding or
// removing a row means changing it, while a changed key goes unnoticed by this check.
const std::vector<references::Size> allSizes = {
    {"AnimLinkTable", 32}, {"badgeunlock", 10}, {"channel", 53}, {"Constellation", 56}, {"Fairy_Evolve", 24},
    {"fairysunlock", 10},  {"GM", 32},          {"Harness", 12}, {"month_card", 2},     {"MonsterInfo", 13},
    {"npcs", 31},          {"Recharge", 10},    {"Wish", 22},    {"Activity", 11},      {"dailytask", 60},
};

// Cells that lead nowhere and have to stay as they are, since the server has them too.
const std::map<std::string, std::string> fixed = {
    {"End_Prompt 8 OpenLayerName", "a screen that nobody has"},
    {"ExchangeParameter 10900 FromItems", "a price of 10 of an item 1, which nobody can have"},
    {"Lv_Lottery 1006 Award", "weights of 85"},
    {"Lv_Lottery 1010 Award", "weights of 121"},
    {"Lv_Lottery 1011 Award", "weights of 111"},
    {"Lv_Lottery 1012 Award", "weights of 111"},
    {"Lv_Lottery 1013 Award", "weights of 110"},
    {"Lv_Lottery 1021 Award", "weights of 101"},
};
}  // namespace

TEST_F(AllDataTest, EveryReferenceInTheTablesLeadsSomewhere) {
    // A copy, from which each exception is crossed off when it turns up. What remains at the end
    // is out of date.
    auto left = fixed;
    // A report reads like `Lv_Lottery 1006 Award "...": why`. Cutting it before the first
    // quotation mark leaves table, row and column, which is how the exceptions are keyed. As an
    // entry is erased once, a second error in the same cell still fails.
    for (const std::string& line : deadEnds(allReferences))
        if (!left.erase(line.substr(0, line.find(" \"")))) ADD_FAILURE() << line;
    // Keeps the list of exceptions honest: an entry whose cell has been corrected must be removed,
    // or it would hide the next mistake there.
    for (const auto& [place, why] : left) ADD_FAILURE() << place << " is right by now, though listed as fixed";
}

TEST_F(AllDataTest, EveryTableSaysWhereItLeads) {
    // Catches what the check above can't see, since that one looks just at declared columns. A new
    // table, or a new column with cells such as "1/60/0", fails here until it gets its line.
    for (const std::string& line : undeclared(allReferences)) ADD_FAILURE() << line;
}

TEST_F(AllDataTest, RowsThatAreCountedUpHaveNoGap) {
    // Reports keys missing within a run and also a row that is one too many.
    for (const std::string& line : gaps(allSeries)) ADD_FAILURE() << line;
    for (const std::string& line : wrongSizes(allSizes)) ADD_FAILURE() << line;
}

TEST_F(AllDataTest, NoGoalOrTargetUnlocksBeforeTheFeatureThatItLeadsTo) {
    // The keys are views, not copies, so they rely on the texts that the tables hold. If two
    // features share a link, the later row sets the level.
    std::map<std::string_view, int64_t> opensAt;  // by link
    for (Table::Row feature : Function_Preview) opensAt[feature.text("UI_Jump")] = feature.number("Open");
    // Has to come before the loops below, which look up the router's word. at() throws if the
    // preview no longer has its row, instead of quietly giving level 0.
    opensAt["EnterUnderCity"] = opensAt.at("UnderGround");  // the router's word for it, and the preview's
    // A link that no feature has gets level 0 from operator[], so goals that lead elsewhere pass.
    // For a feature that opens at 20, a goal at 20 passes and one at 19 fails.
    for (Table::Row goal : Daily_Goals)
        EXPECT_GE(goal.number("Level"), opensAt[goal.text("OpenLayerName")]) << "goal " << goal.key();
    // The same rule for targets, whose level and link stand in other columns. An empty link counts
    // as one without a feature unless a preview row has an empty one too.
    for (Table::Row target : Target)
        EXPECT_GE(target.number("Unlock_level"), opensAt[target.text("Link_UI")]) << "target " << target.key();
}

// Texts whose numbers the screens put together: the first and the last that they ask for.
TEST_F(AllDataTest, TextsThatAreCountedUpHaveNoGap) {
    // `behind` is for keys that go on after the number, and stays empty for those that end with
    // it.
    const struct {
        std::string before;
        int first, last;
        std::string behind = "";
    } texts[] = {
        {"M_SEVEN_DAY_", 1, 8},
        {"M_LOGINREWARD_DAY", 1, 7},
        {"M_ONLINE_AWARD_", 1, 12},
        {"M_EXPEDITION_DAY_", 0, 7},
        {"M_CITYDEFEND_CITY", 1, 6},
        {"M_HEROINSTANCE_TICKET", 1, 13},
        {"M_AUTOFIGHT_UNDERGROUND_SHEET", 1, 11},
        {"M_UNDERGROUND_TEXT_LAYER", 1, 12},
        {"M_PAGODA_EXPLANATION", 1, 7},
        {"M_PAGODA_NEW_ATTRIBUTE", 1, 5},
        {"INSTANCE_PAGODA_NAME_", 1, 10},
        {"EXPLORE_MAP_", 1, 21},
        {"EXPLORE_EVENT_", 1, 11},
        {"EXPLORE_EVENT_", 1, 11, "_ANSWER_1"},
        {"EXPLORE_EVENT_", 1, 11, "_ANSWER_2"},
        {"PKTYPECH_TIP", 1, 9},
    };
    // Both limits are included. The last two lines for EXPLORE_EVENT_ check the answers that
    // belong to each event text.
    for (const auto& [before, first, last, behind] : texts)
        for (int number = first; number <= last; ++number) {
            // The number has no leading zeros: "EXPLORE_EVENT_", 3 and "_ANSWER_1" give
            // EXPLORE_EVENT_3_ANSWER_1.
            const std::string key = before + std::to_string(number) + behind;
            // An empty string is what marks a missing text, so a key that exists with an empty
            // text fails as well.
            EXPECT_NE(GetLuaLocalization(key), "") << key;
        }
}

// The screens to which the where-to-get list sends a player, by what they sell: a kind of recipe.
TEST_F(AllDataTest, PlacesToGetAThingReallyHaveIt) {
    // The value is compared with the Type column of ExchangeItems as text. A screen that isn't
    // listed here is not checked for its offers further down.
    const std::map<std::string_view, std::string_view> shops = {
        {"ReputationShopLayer", "15"},   {"PeakArenaRankLayer", "23"}, {"BestFighterPointShopLayer", "10"},
        {"ItemExchangeShopLayer", "13"}, {"HunterDungeonLayer", "32"}, {"FairyExchangeLayer", "6"},
    };
    // Maps a fragment to what it is composed into, taken from recipes of kinds 3 and 12. Just the
    // id at the start of FromItems counts, and if two such recipes start with the same id, the
    // later one wins.
    std::map<int64_t, int64_t> composed;
    for (Table::Row recipe : ExchangeItems)
        if (auto kind = recipe.text("Type"); kind == "3" || kind == "12")
            composed[toNumber(recipe.text("FromItems"))] = toNumber(recipe.text("ToItems"));
    // Anything that isn't a fragment is returned unchanged. It takes one step: a result that could
    // itself be composed further is not followed. Shops, drops and rows all pass through it, so
    // that fragment and whole meet under one id.
    auto whole = [&](int64_t id) { return composed.contains(id) ? composed.at(id) : id; };  // fragments will do

    // Keyed by the kind of recipe and the whole thing, so an offer of fragments and one of the
    // finished piece share an entry.
    std::map<std::pair<std::string_view, int64_t>, int64_t> sold;  // with the hero level that it needs
    for (Table::Row recipe : ExchangeItems) {
        // The level belongs to the recipe, not to the thing, which is why the same thing can come
        // up here with several levels.
        const int64_t thing = whole(toNumber(recipe.text("ToItems"))), level = recipe.number("Level");
        // try_emplace inserts the level for a new key and leaves an existing entry alone. Either
        // way the reference is to the stored value, which the next line may lower: offers at 30,
        // 20 and 40 leave 20.
        auto& lowest = sold.try_emplace({recipe.text("Type"), thing}, level).first->second;
        lowest = std::min(lowest, level);
    }
    // The keys are the Type of a map. Drops and spirits go into the same set, since both begin
    // with the id and just that is read; their numbers are ignored.
    std::map<std::string_view, std::set<int64_t>> dropped;  // by the kind of dungeon
    for (Table::Row map : Map_Basic)
        for (const char* column :
             {"RaidDrops1", "RaidDrops2", "RaidDrops3", "RaidDrops4", "RaidDrops5", "Spirit1", "Spirit2", "Spirit3"})
            for (std::string_view drop : pieces(map.text(column), ';'))
                dropped[map.text("Type")].insert(whole(toNumber(drop)));

    // Kinds 1 and 5 count for each thing, kind 18 just for companions. operator[] adds an empty
    // set for a kind that no map has, so the lookup is harmless but needs a map that isn't const.
    const auto levelsDrop = [&](int64_t thing) {
        return dropped["1"].contains(thing) || dropped["5"].contains(thing) ||
               (fairys[thing] && dropped["18"].contains(thing));
    };

    // Of a thing without a row, the screen says that nothing drops it.
    const auto wantRow = [&](int id) {
        // Fails just for something that drops but has no row. The opposite, a row for something
        // that doesn't drop, is allowed here and judged by Is_drop in the loop below.
        EXPECT_TRUE(Fairy_getway[id] || !levelsDrop(whole(id))) << id << " has no row";
    };
    // Companions, pieces of equipment and some kinds of items are what the list is asked about, so
    // each of their ids goes through the check.
    for (Table::Row fairy : fairys) wantRow(fairy.key());
    for (Table::Row piece : EquipmentItems) wantRow(piece.key());
    for (Table::Row row : Items)
        if (row.text("Type") == "19" || row.text("Type") == "27") wantRow(row.key());  // fragments of pieces, materials

    // From here on the rows themselves are checked: first the mark for drops, then each of the
    // four places.
    for (Table::Row row : Fairy_getway) {
        // The row of a fragment is judged by the whole thing, as the sets above hold whole things.
        const int64_t thing = whole(row.key());
        // Compares both ways: a 1 without a drop is wrong, and so is a drop without a 1.
        EXPECT_EQ(row.text("Is_drop") == "1", levelsDrop(thing)) << row.key();
        // The digit completes the names of two columns: "2" gives Drop_system_UI2 and the
        // Drop_system_level2 that belongs to it.
        for (const std::string place : {"1", "2", "3", "4"}) {
            const std::string_view screen = row.text("Drop_system_UI" + place);
            // This screen isn't a shop, so it is checked against the drops of maps of kind 14
            // instead.
            if (screen == "HeroInstanceListLayer") {
                EXPECT_TRUE(dropped["14"].contains(thing)) << row.key();
            }
            // Leaves out empty places and screens that sell nothing, which have no offers to
            // compare.
            if (!shops.contains(screen)) continue;
            // Looks for the same pair of kind and whole thing under which the offers were
            // collected, so a shop of another kind that sells the thing doesn't count.
            const auto offer = sold.find({shops.at(screen), thing});
            // ASSERT rather than EXPECT, because the next line reads the offer. It ends the whole
            // test at the first thing that isn't sold, so further mistakes show up after this one
            // is corrected.
            ASSERT_NE(offer, sold.end()) << screen << " doesn't sell " << row.key();
            // The list may not promise the shop too early. If the cheapest level on offer is 20, a
            // place at 20 or above passes and one at 19 fails.
            EXPECT_GE(row.number("Drop_system_level" + place), offer->second) << screen << " " << row.key();
        }
    }
}

// A small table with a wrong reference of each kind: the checks above are worth nothing if they miss one of these.
TEST(ReferencesTest, WrongReferencesAreNamedWithTableRowAndColumn) {
    // The checks get this table by its name alone and not through the variable. Being static, it
    // lives on after the test has ended.
    static const Table wrong{"TestReferences", "TestReferences"};
    // One column for each case: `right` must pass without a report, `wrong` must give exactly the
    // text in `why`. The first case also has a good entry beside the bad one, so a list has to be
    // checked to its end. Share and Rest belong together: 40 + 60 is 100 in the right row, and 50
    // + 60 in the wrong one gives 110, with "60x" counted as 60 though it is reported as no
    // number. Whoever adds a kind of reference adds a case here.
    const struct {
        std::string column, right, wrong, why;
        Kind kind;
    } cases[] = {
        {"Price", "416001/5;400100/1", "416001/5;999999/1", "no row 999999 in Items EquipmentItems", itemPairs},
        {"Short", "416001/5", "416001", "has 1 parts, not 2", itemPairs},
        {"Fae", "2131", "2132", "no row 2132 in fairys", companion},
        {"Sigil", "2131", "2001", "no row 402001 in EquipmentItems", row("EquipmentItems", "40{}")},
        {"Map", "180101", "180199", "no row of Map_Basic has it as MapID", valueOf("Map_Basic", "MapID")},
        {"Name", "NPC_501_name", "NPC_599_name", "no text NPC_599_name", text()},
        {"Tip", "1", "99", "no text M_TIPS_99", text("M_TIPS_{}")},
        {"Label", "Coins", "Gold", "the player reads \"Coins\"", says("Name_416001")},
        {"Frame", "492001", "1", "no frame map_ui_title_FRAME_1", frame("map_ui_title_FRAME_{}")},
        {"Icon", "icon_pvai", "icon_pvia", "no frame map_ui_system_icon_FRAME_ICON_PVIA", icon()},
        {"Picture", "ui_npc_bodyicon_501", "ui_npc", "no picture UI/ui_npc.png", picture("UI/{}.png")},
        {"Screen", "SkillLayer", "SkilLayer", "no such screen", screen()},
        {"Action", "EnterUnderCity", "EnterOverCity", "no such screen", screen()},
        {"Colour", "1/2/3;", "1/2;", "isn't a colour", form("([0-9]+/[0-9]+/[0-9]+;)+", "a colour")},
        {"Weight", "7/60;8/40", "7/60;8/30", "adds up to 90", weights(1, 100)},
        {"Share", "40", "50", "Share Rest add up to 110", columnsAddUp("Share Rest", 100)},
        {"Rest", "60", "60x", "isn't a number", number()},
    };
    // The two rows have the keys 1 and 3. The gap between them is needed by the check of runs
    // below.
    std::string head = "id", rows[2] = {"1", "3"};
    std::vector<Reference> references;
    std::vector<std::string> expected;
    // Bound by reference on purpose: the column's name is handed on as a pointer, and with copies
    // it would point to a string that is gone after the round.
    for (const auto& [column, right, wrongCell, why, kind] : cases) {
        head += "\t" + column;
        rows[0] += "\t" + right;
        rows[1] += "\t" + wrongCell;
        references.push_back({"TestReferences", column.c_str(), kind});
        // Table, row, column, the cell in quotation marks and the reason.
        // EveryReferenceInTheTablesLeadsSomewhere cuts its reports at the first quotation mark, so
        // a change of this form affects it too.
        expected.push_back("TestReferences 3 " + column + " \"" + wrongCell + "\": " + why);
    }
    OwnFiles files;
    // Written before the client is made, so that the file is there when the client starts. Columns
    // are separated by tabs, with the names in the first line.
    files.writeTable("TestReferences", head + "\n" + rows[0] + "\n" + rows[1] + "\n");

    ClientOptions options;
    // Lets the client find the table just written, in the folder that `files` provides. `files` is
    // declared before the client and therefore outlives it.
    options.resourceFolders = {files.folder};
    Client client(options);
    client.login();
    // Compares the whole list in order, so a report about a cell of the right row fails the test
    // just as a missing one does.
    EXPECT_THAT(deadEnds(references), testing::ElementsAreArray(expected));
    // With rows 1 and 3 and a run from 1 to 2, both kinds of mistake appear at once: 2 is missing
    // and 3 lies behind the end.
    EXPECT_THAT(gaps({{"TestReferences", 1, 2}}),
                testing::ElementsAre("TestReferences 2 is missing", "TestReferences 3 is too much"));
    EXPECT_THAT(wrongSizes({{"TestReferences", 3}}), testing::ElementsAre("TestReferences has 2 rows, not 3"));
    // Title is declared without columns and the other tables not at all. So Vip is reported as a
    // table, and Title by a cell that looks like a reference.
    EXPECT_THAT(
        undeclared({{"Title"}}),
        testing::AllOf(testing::Contains("Vip: where does it lead?"),
                       testing::Contains(testing::StartsWith("Title 492001 Unlock_condition \"1/60/0\": where"))));
}
