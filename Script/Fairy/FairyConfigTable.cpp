/*
 * Answers questions about companions' levels, fragments, fetters and talents from the
 * configuration tables. The experience functions add up cells of the Level table, in a column
 * whose name contains the quality. Fragment recipes are sorted into a map once, while fetters and
 * talents are searched for row by row at each call. A fetter has one owner and a list of members,
 * which may be companions or equipment, and the two are kept in different columns. Descriptions
 * are put together from localized pieces.
 */
#include "Script/Fairy/FairyConfigTable.h"

#include <algorithm>
#include <cstdlib>
#include <span>

#include "Script/Common/Numbers.h"
#include "Script/Common/Prices.h"
#include "Script/Common/Texts.h"
#include "Script/GameConfig/AttributeColumns.h"
#include "Script/GameConfig/FairyTables.h"
#include "Script/GameConfig/HeroTables.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/GameConfig/Localization.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
constexpr int kFeedFairy = 2061;  // made to be fed to others

// 0 for a column or a row that the table lacks: companions of some qualities have none.
int64_t levelValue(int level, const std::string& column) {
    return Level.hasColumn(column) ? Level[level].number(column) : 0;
}

std::string levelExpColumn(int quality) { return "Fairy" + std::to_string(quality) + "_level_Exp"; }

// The bag asks for each of its rows, so the recipes are sorted out once. Of two for one fragment the first counts.
struct FragmentRecipes {
    std::map<int64_t, FairyFragmentRecipe> byFragment;

    FragmentRecipes() {
        for (const Table::Row row : ExchangeItems) {
            if (!isFairyFragmentRecipe(row.key())) continue;
            const std::vector<ItemPair> products = itemPairs(row.text("ToItems"));
            // The last product is taken as the companion, and 0 stands for a recipe that makes
            // nothing.
            const int fairyId = products.empty() ? 0 : toInt(products.back().id);
            for (const ItemPair part : itemPairs(row.text("FromItems"))) add(part.id, {part.count, fairyId, row.key()});
        }
    }

    // try_emplace leaves an existing entry alone, so the recipe that comes first in the table
    // stays. If recipe 10 names a fragment with 20 and again with 30, the count becomes 30, and
    // recipe 11 naming it later changes nothing.
    void add(int64_t fragment, const FairyFragmentRecipe& recipe) {
        FairyFragmentRecipe& known = byFragment.try_emplace(fragment, recipe).first->second;
        if (known.exchangeId == recipe.exchangeId) known = recipe;  // within one recipe the last mention counts
    }
};
RunState<FragmentRecipes> fragmentRecipes;

// The order is that of the bonuses in the texts. The first seven, up to HP, also serve as the
// fetter bonuses, so an entry inserted among them would change the fetter descriptions.
constexpr AttributeColumn kTalentBonuses[] = {
    AttributeColumns::PhyAttack,  AttributeColumns::MagAttack,  AttributeColumns::SkiAttack,
    AttributeColumns::PhyDefense, AttributeColumns::MagDefense, AttributeColumns::SkiDefense,
    AttributeColumns::HP,         AttributeColumns::Accurate,   AttributeColumns::Dodge,
    AttributeColumns::Wreck,      AttributeColumns::Parry,      AttributeColumns::CriticalStrike,
    AttributeColumns::Tenacity,   AttributeColumns::Slay,       AttributeColumns::Speed};
constexpr auto kFetterBonuses = std::span(kTalentBonuses).first<7>();

// The bonuses that the row gives, each in the words of `phrase`, with commas between them and a full stop.
std::string listBonuses(const Table::Row& row, std::span<const AttributeColumn> bonuses, const auto& phrase) {
    std::string list;
    for (const auto& [column, nameKey] : bonuses) {
        // An empty text or one that is not a number reads as 0 and is left out. The copy into a
        // string gives strtod the closing null that a view may lack. A row without bonuses yields
        // just the full stop.
        const double amount = std::strtod(std::string(row.text(column)).c_str(), nullptr);
        if (amount == 0) continue;
        if (!list.empty()) list += ",";
        list += phrase(localized(nameKey), localized("M_FAIRY_TALENT_ADD"), numberText(amount));
    }
    return list + ".";
}

// "Ash and Birch ,Cedar "
std::string listNames(const std::vector<int>& ids, const Table& table) {
    std::string list;
    int named = 0;
    for (int id : ids) {
        // Ids that the table lacks are not counted, so the joining word comes after the first name
        // actually written and commas before the later ones.
        const Table::Row row = table[id];
        if (!row) continue;
        if (named > 0) list += named == 1 ? localized("M_FAIRY_AND") + " " : ",";
        list += GetLuaLocalization(row.text("Name")) + " ";
        ++named;
    }
    return list;
}

std::vector<int> membersOf(const Table::Row& fetter) {
    std::vector<int> members;
    // Empty pieces are skipped: "3;;5;" gives 3 and 5.
    for (std::string_view member : pieces(fetter.text("Fairy_ID"), ';'))
        if (!member.empty()) members.push_back(toInt(toNumber(member)));
    return members;
}
}  // namespace

// A row holds the step from the level below, so the first one never counts.
int64_t getExpFairyLevelUpNeed(int targetLevel, int quality) {
    const std::string column = levelExpColumn(quality);
    int64_t sum = 0;
    // For target level 3 this adds rows 2 and 3, and for level 1 nothing. Beyond the end of the
    // table the sum stops at the last row.
    for (int step = 2; step <= targetLevel && Level[step]; ++step) sum += levelValue(step, column);
    return sum;
}

// The reverse of getExpFairyLevelUpNeed. With steps of 100 and 150, 250 experience is used up
// exactly and gives level 3, while 249 gives level 2. Negative experience gives 0, and the last
// row of the table is the highest level.
int getLevelFairyExpReach(int64_t exp, int quality) {
    if (exp < 0) return 0;
    const std::string column = levelExpColumn(quality);
    int level = 1;
    while (Level[level + 1] && (exp -= levelValue(level + 1, column)) >= 0) ++level;
    return level;
}

int64_t getExpFairyApply(int fairyLevel, int quality, int fairyId) {
    // The companion made for feeding has its own column, whatever its quality. Another one of
    // quality 3 reads Fairy_Quality3.
    return levelValue(fairyLevel, fairyId == kFeedFairy ? "Quality_Fairy" : "Fairy_Quality" + std::to_string(quality));
}

// Not what the levels took: the first row counts here, and the companion's own does not.
int64_t companionEssence(int level, int quality) {
    const std::string column = levelExpColumn(quality);
    int64_t sum = 0;
    // For level 3 this adds rows 1 and 2, and for level 1 nothing.
    for (int step = 1; step < level && Level[step]; ++step) sum += levelValue(step, column);
    return sum;
}

bool isFairyFragmentRecipe(int exchangeId) {
    constexpr std::string_view kFragmentMerge = "12";
    return ExchangeItems[exchangeId].text("Type") == kFragmentMerge;
}

FairyFragmentRecipe getFairyfragExchangeInfo(int fragmentItemId) {
    const auto recipe = fragmentRecipes->byFragment.find(fragmentItemId);
    // A fragment that no recipe uses gets a default recipe, not an error.
    return recipe == fragmentRecipes->byFragment.end() ? FairyFragmentRecipe{} : recipe->second;
}

std::string getFetterNameById(int fetterId) { return GetLuaLocalization(Fetter_Fairy[fetterId].text("Fetter_Name")); }

std::string getFetterDescribeById(int fetterId) {
    const Table::Row fetter = Fetter_Fairy[fetterId];
    if (!fetter.find("Fairy_ID")) return "";
    const std::vector<int> members = membersOf(fetter);
    // One piece of equipment among the members makes the whole list read as equipment. Names are
    // then looked up in that table alone, and an id missing there is left out of the text.
    const bool withEquipment = std::ranges::any_of(members, [](int id) { return bool(EquipmentItems[id]); });
    // The word order differs: the phrase stands before the names of equipment but after those of
    // companions.
    const std::string condition = withEquipment
                                      ? localized("M_FAIRY_EQUIPON") + " " + listNames(members, EquipmentItems)
                                      : listNames(members, fairys) + " " + localized("M_FAIRY_ON");
    return condition + listBonuses(fetter, kFetterBonuses, [](auto attribute, auto adds, auto amount) {
               return " " + adds + " " + attribute + " " + amount + "%";
           });
}

std::vector<int> getFairyListByFetterId(int fetterId) { return membersOf(Fetter_Fairy[fetterId]); }

std::vector<int> getFettersByFairyId(int fairyId) {
    const std::string owner = std::to_string(fairyId);
    std::vector<int> fetters;
    for (const Table::Row fetter : Fetter_Fairy)
        if (fetter.text("Fairy") == owner) fetters.push_back(fetter.key());
    return fetters;
}

std::vector<int> getFettersByEquipId(int equipId) {
    std::vector<int> fetters;
    for (const Table::Row fetter : Fetter_Fairy) {
        // Members are compared as numbers after splitting. A search in the raw text would find 12
        // inside 112.
        if (std::ranges::count(membersOf(fetter), equipId) == 0) continue;
        hostLog("getFettersByEquipId: " + std::to_string(fetter.key()));
        fetters.push_back(fetter.key());
    }
    return fetters;
}

std::vector<int> getFetterRelativeFairyByEquipId(int equipId) {
    std::vector<int> owners;
    // A fetter with owner 0 is skipped. An owner of two matching fetters is listed twice, so 8, 3,
    // 8 comes back as 3, 8, 8.
    for (int fetterId : getFettersByEquipId(equipId))
        if (const int owner = toInt(Fetter_Fairy[fetterId].number("Fairy"))) owners.push_back(owner);
    std::ranges::sort(owners);
    return owners;
}

// Gives the talents by the grade that their row names, in ascending order because of the map. If
// two rows name the same grade, the later one replaces the earlier.
std::map<int, FairyTalent> getTalentContentTable(int fairyId) {
    hostLog("getTalentsByFairyId: " + std::to_string(fairyId));
    std::map<int, FairyTalent> talents;
    for (const Table::Row row : Dower_Fairy) {
        if (row.number("Fairy_ID") != fairyId) continue;
        const std::string_view phase = row.text("Phase");
        int grade = 0;
        // A phase that does not begin with a number is skipped. Text after the digits is ignored,
        // so "3a" counts as 3.
        if (std::from_chars(phase.data(), phase.data() + phase.size(), grade).ec != std::errc()) continue;
        talents[grade] = {
            .caption = localized("M_FAIRY_BAG_AD") + "+" + std::to_string(grade) + ": ",
            .content = listBonuses(row, kTalentBonuses,
                                   [](auto attribute, auto adds, auto amount) { return attribute + adds + amount; }),
        };
    }
    return talents;
}

BRIDGE_FUNCTION(getLevelFairyExpReach);

MODULE("Script/Fairy/FairyConfigTable") {}  // its functions are there from the start
