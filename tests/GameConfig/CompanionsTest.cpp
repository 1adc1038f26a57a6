/*
 * Checks the companion tables against each other, since skills, buffs, tasks, recipes, bonds and
 * talents refer to companions by id and a wrong figure would show only on a screen. Most tests
 * first gather one table into a map or set keyed by companion, then walk the companions and
 * compare. Texts are judged by their places for figures, and lists such as "7/2;8/1" are split
 * into plain numbers first. The last test writes a table of its own and reloads it.
 */
#include <map>
#include <set>

#include "Script/GameConfig/FairyTables.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/GameConfig/Localization.h"
#include "Script/GameConfig/WorldTables.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

namespace {
using CompanionsTest = ClientTest;

// Places for figures in a text, -1 when it holds any other conversion.
int places(std::string_view key) {
    const std::string text = GetLuaLocalization(key);
    int count = 0;
    // Each step skips the two characters of a "%s", so "%s of %s" gives 2, while "%d", "%%" or a
    // lone % at the end gives -1.
    for (size_t at = 0; (at = text.find('%', at)) != std::string::npos; at += 2, ++count)
        if (text.compare(at, 2, "%s") != 0) return -1;
    // An empty text gives -1 and not 0, which stands for a text that is there but takes no
    // figures.
    return text.empty() ? -1 : count;
}

std::vector<int> numbers(std::string_view text) {
    std::vector<int> found;
    while (!text.empty()) {
        // Gets the whole rest of the text and has to stop at the separator by itself: "7/2;8/1"
        // becomes 7, 2, 8, 1. An empty text gives an empty list.
        found.push_back(static_cast<int>(toNumber(text)));
        const size_t next = text.find_first_of("/;");
        text = next == std::string_view::npos ? "" : text.substr(next + 1);
    }
    return found;
}
}  // namespace

// A skill is looked up by its id or by companion and kind, and its text is filled with the figures of that row.
TEST_F(CompanionsTest, EverySkillTextHasAPlaceForEachFigureItIsFilledWith) {
    std::map<std::pair<int64_t, int64_t>, int64_t> skills;
    for (Table::Row skill : fairyskill) {
        const int64_t fairy = skill.number("fairy_ID"), kind = skill.number("Skill_type2");
        // The second member is false when the pair is already there, so two skills of one
        // companion and kind fail here.
        EXPECT_TRUE(skills.emplace(std::pair(fairy, kind), skill.number("skill_ID")).second) << skill.key();
        // For companion 2001, kind 0 must have the id 3001 and kind 2 the id 5001.
        EXPECT_EQ(skill.number("skill_ID"), 1000 * (3 + kind) + fairy - 2000) << skill.key();
        if (kind != 2) {
            EXPECT_EQ(places(skill.text("skill_description")), 1) << skill.key();
        }
    }
    std::map<int64_t, Table::Row> help;
    // A companion with several buffs keeps the first, as emplace leaves an existing entry alone.
    for (Table::Row buff : buffs)
        if (buff.find("fairy_id")) help.emplace(buff.number("fairy_id"), buff);
    for (Table::Row fairy : fairys) {
        const int64_t own[] = {fairy.number("skill_ID"), fairy.number("skill2_ID"), fairy.number("skill3_ID")};
        // A missing pair reads as 0 from the map, so a skill named by the companion but absent
        // from the skill table fails.
        for (int kind = 0; kind < 3; ++kind) EXPECT_EQ((skills[{fairy.key(), kind}]), own[kind]) << fairy.key();
        ASSERT_TRUE(help.contains(fairy.key())) << fairy.key();
        Table::Row buff = help.at(fairy.key());
        const int64_t type = buff.number("type");
        // The type of the buff picks the column that has to hold a positive figure; any type but
        // 25 and 26 uses hot_influence.
        EXPECT_GT(buff.number(type == 25   ? "skiattack_influence"
                              : type == 26 ? "skidefense_influence"
                                           : "hot_influence"),
                  0)
            << fairy.key();
        EXPECT_EQ(places(fairy.text("skill3_description")), type == 27 ? 1 : 3) << fairy.key();
    }
    for (Table::Row awakened : Fairy_Awaken) {
        // The two tables number the kinds the other way round: an awakening with Skill_type2 0
        // belongs to the skill of kind 1, and 1 to kind 0.
        EXPECT_EQ((skills[{awakened.number("fairy_ID"), 1 - awakened.number("Skill_type2")}]), awakened.number("ID"))
            << awakened.key();
        EXPECT_EQ(places(awakened.text("skill_description")), 1) << awakened.key();
    }
}

// From quality 6 on the screens offer evolution and awakening: nobody may end up there with nothing to do.
TEST_F(CompanionsTest, EveryCompanionOfQuality6CanEvolveAndAwaken) {
    std::map<int64_t, int> tasks, awakened;
    for (Table::Row task : Fairy_Evolve_task) {
        const int64_t fairy = task.number("Fairy_ID");
        // Counts the tasks of each companion in table order, so their ids must run 1, 2, 3 in the
        // order of the rows.
        EXPECT_EQ(task.number("Evolve_Task_ID"), ++tasks[fairy]) << task.key();
        const std::vector<int> goal = numbers(task.text("Evolve_Task_goal"));
        ASSERT_EQ(goal.size(), 3u) << task.key();
        // The count already includes this row, so this is the tenth task, whose middle figure
        // names the companion's own fragment.
        if (tasks[fairy] == 10) {
            EXPECT_EQ(goal[1], fragmentOfFairy(static_cast<int>(fairy))) << task.key();
        }
    }
    for (Table::Row row : Fairy_Awaken) ++awakened[row.number("fairy_ID")];
    for (Table::Row fairy : fairys) {
        const bool evolves = fairy.number("Quality") >= 6;
        // Holds in both directions: below quality 6 there may be no evolution, task or awakening
        // left over.
        EXPECT_EQ(bool(Fairy_Evolve[fairy.key()]), evolves) << fairy.key();
        EXPECT_EQ(tasks[fairy.key()], evolves ? 10 : 0) << fairy.key();
        EXPECT_EQ(awakened[fairy.key()], evolves ? 2 : 0) << fairy.key();
    }
}

// The elf panel finds an elf by its place in the list, the collection counts companions up to the first missing id.
TEST_F(CompanionsTest, IdsAndPlacesInTheElfPanelHaveNoGaps) {
    std::set<int64_t> order;
    int next = 2001;
    for (Table::Row fairy : fairys) {
        EXPECT_EQ(fairy.key(), next++);
        order.insert(fairy.number("show_order"));
    }
    // As many different places as rows, with 1 the least and the row count the greatest, leave no
    // room for a gap or a double.
    EXPECT_EQ(static_cast<int>(order.size()), fairys.size());
    EXPECT_EQ(*order.begin(), 1);
    EXPECT_EQ(*order.rbegin(), fairys.size());
}

TEST_F(CompanionsTest, TakingACompanionApartNeverGivesEnoughFragmentsForTheNext) {
    std::map<int, int> needed, given, stones;
    for (Table::Row recipe : ExchangeItems) {
        const int64_t type = recipe.number("Type");
        if (type != 12 && type != 14 && type != 20) continue;
        const std::vector<int> from = numbers(recipe.text("FromItems")), to = numbers(recipe.text("ToItems"));
        // Type 12 makes a companion out of fragments, so it stands in ToItems and the count in
        // FromItems. Types 14 and 20 take it apart, and there it is the other way round.
        const int fairy = type == 12 ? to[0] : from[0];
        auto& counts = type == 12 ? needed : type == 20 ? given : stones;
        EXPECT_TRUE(counts.emplace(fairy, type == 12 ? from[1] : to[1]).second) << recipe.key();
        EXPECT_EQ(to.size(), type == 14 ? 4u : 2u) << recipe.key();
        if (type != 14) {
            EXPECT_EQ(type == 12 ? from[0] : to[0], fragmentOfFairy(fairy)) << recipe.key();
        }
    }
    for (Table::Row fairy : fairys) {
        // The comparison is strict and a missing recipe counts as 0, so a companion without a
        // recipe of type 12 fails too, 0 not being less than 0.
        EXPECT_LT(given[fairy.key()], needed[fairy.key()]) << fairy.key();
        // The screen takes companions from quality 3 on.
        EXPECT_EQ(given[fairy.key()] > 0 && stones[fairy.key()] > 0, fairy.number("Quality") >= 3) << fairy.key();
    }
}

TEST_F(CompanionsTest, BondsAreNumberedByTheirOwnerAndNameItFirst) {
    std::map<int64_t, int> count;
    for (Table::Row bond : Fetter_Fairy) {
        const int64_t owner = bond.number("Fairy");
        // The second bond of 2001 has the key 20012. An eleventh would get 20021, the key of the
        // first bond of 2002.
        EXPECT_EQ(bond.key(), owner * 10 + ++count[owner]);
        const std::vector<int> members = numbers(bond.text("Fairy_ID"));
        EXPECT_EQ(members.front(), owner) << bond.key();
        EXPECT_GT(members.size(), 1u) << bond.key();
        EXPECT_EQ(bond.number("Type") == 1, members.back() > 10000) << bond.key();
    }
}

// The talents of a companion are kept by grade: a second one of the same grade would be lost.
TEST_F(CompanionsTest, ACompanionGainsOneTalentAtAGradeThatItCanReach) {
    std::set<std::pair<int64_t, int64_t>> seen;
    for (Table::Row talent : Dower_Fairy) {
        const int64_t fairy = talent.number("Fairy_ID"), grade = talent.number("Phase");
        const int64_t quality = fairys[fairy].number("Quality");
        EXPECT_TRUE(seen.emplace(fairy, grade).second) << talent.key();
        // The highest grade grows with quality: 0 below 3, then 2 at quality 3, 7 at 4 and 5, and
        // 9 from 6 on.
        EXPECT_LE(grade, quality < 3 ? 0 : quality == 3 ? 2 : quality < 6 ? 7 : 9) << talent.key();
    }
}

// The where-to-get screen stops at the first empty place.
TEST_F(CompanionsTest, PlacesToGetThingsComeBeforeEmptyOnes) {
    for (Table::Row row : Fairy_getway) {
        bool ended = false;
        for (char place = '1'; place <= '4'; ++place) {
            const bool icon = row.text(std::string("Drop_system_icon") + place) != "0";
            EXPECT_EQ(icon, row.text(std::string("Drop_system_UI") + place) != "0") << row.key();
            EXPECT_FALSE(icon && ended) << row.key();
            // Remembering just the place before is enough, because the first filled place after a
            // gap directly follows an empty one.
            ended = !icon;
        }
    }
}

TEST_F(CompanionsTest, RunningTheElfModuleReadsTheCompanionsAfresh) {
    OwnFiles files;
    files.writeTable("fairybasicinfo", "id\tElement\n2131\t4\n");
    // The old value is read before the file is rewritten, so the 5 at the end shows that running
    // the module dropped it.
    ASSERT_EQ(fairys[2131].text("Element"), "4");
    files.write("Script/GameConfig/fairybasicinfo.tsv", "id\tElement\n2131\t5\n");
    bridge::runModule("Script/SpriteElf/fairybasicinfo");
    EXPECT_EQ(fairys[2131].text("Element"), "5");
}
