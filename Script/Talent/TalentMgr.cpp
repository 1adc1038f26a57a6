/*
 * Holds the hero's talent and title progress and answers questions about it with the help of the
 * config tables. The host pushes the lit count and the stars, and server replies bring totals,
 * titles and their deadlines. Handlers store first and refresh the screen afterwards, because the
 * screens read back through the getters here. InitTalentMgr has to run first: it fills the talent
 * list on which lookups by index and by id depend.
 */
#include "Script/Talent/TalentMgr.h"

#include <algorithm>
#include <map>
#include <numeric>

#include "Script/Common/Drawing.h"
#include "Script/Common/Numbers.h"
#include "Script/Common/playerOnTheWire.h"
#include "Script/CommonDefine.h"
#include "Script/GameConfig/HeroTables.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "Script/Talent/NewTalentLayer.h"
#include "Script/Talent/TitleLayer.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
constexpr int kFirstTalentTitle = 492001;  // the others follow without a gap

struct Talent {
    int id;
    const char* name;  // its column in Dower and in Title
    FieldName total;   // its field in the talent reply
};

// The order is that of TalentAttributes, and the count must stay kTalents, since the results are
// written into arrays of that size without a bounds check. Only the first talent depends on the
// hero: types 3, 4, 9 and 10 get the magic attack, the others the physical one.
std::vector<Talent> talentsOfHero() {
    const int type = UserData::GetUserType();
    const bool castsSpells = type == 3 || type == 4 || type == 9 || type == 10;
    return {castsSpells ? Talent{416902, "MagAttack", "magic_attack"} : Talent{416901, "PhyAttack", "physical_attack"},
            {416903, "SkiAttack", "skill_attack"},
            {416904, "PhyDefense", "physical_defence"},
            {416905, "MagDefense", "magic_defence"},
            {416906, "SkiDefense", "skill_defence"},
            {416907, "HP", "health_point"}};
}

// What belongs to one login. ResetTalentMgr replaces it as a whole, so a new field needs a default
// that means nothing known yet.
struct Progress {
    int litCount = 0;
    int64_t stars = 0;
    int toNextTitle = 0;
    int worn = 0;
    std::vector<int> unlocked, learned;
};
RunState<Progress> progress;

struct Kept {  // outlasts a logout, until the next login and its replies overwrite it
    std::vector<Talent> TalentInfo;
    TalentAttributes totals{};
    std::map<int, int64_t> titleDeadTm;
};
RunState<Kept> kept;

// Null for an index outside the list, and for any index until InitTalentMgr has filled it. The
// pointer holds only until the list is assigned again.
const Talent* talentAt(int index) {
    return index >= 1 && index <= std::ssize(kept->TalentInfo) ? &kept->TalentInfo[index - 1] : nullptr;
}

// The next `count` lightings together. It goes by the table's rows, since the count is the server's.
Lighting nextLightings(int count) {
    Lighting sum;
    for (const Table::Row row : Dower) {
        const int index = GetTalentIndexById(row.number("ID"));
        // Rows of talents that this hero lacks, such as the other kind of attack, are no part of
        // the order.
        if (index == 0) continue;
        // The row's distance from the present state, where 1 is the very next lighting. With 8
        // lit, level 2 of talent 3 gives (2 - 1) * 6 + 3 - 8 = 1, and level 2 of talent 6 gives 4.
        // Rows already lit come out at 0 or below, and a count of 0 takes no row.
        const int64_t ahead = (row.number("Dower_Level") - 1) * kTalents + index - progress->litCount;
        if (ahead < 1 || ahead > count) continue;
        // Across several talents this adds unlike attributes together, so the gain has a meaning
        // for a single lighting only. GetLightTalentTotalCost passes on just the cost.
        sum.gain += row.number(talentAt(index)->name);
        sum.cost.stars += row.number("Star");
        sum.cost.coins += row.number("Money");
    }
    return sum;
}

bool lists(const std::vector<int>& titles, int titleId) { return std::ranges::find(titles, titleId) != titles.end(); }

// Both the totals and the count to the next title are stored before the refresh, which shows the
// two together.
void onMsgQueryDower(const Message& reply) {
    progress->toNextTitle = toInt(reply.number("next_title_light"));
    std::ranges::transform(talentsOfHero(), kept->totals.begin(),
                           [&](const Talent& talent) { return reply.number(talent.total); });
    RefreshTalentTotals();
}

std::vector<int> takeTitles(const MessageList& entries) {
    std::vector<int> titles;
    for (const Message& entry : entries) {
        titles.push_back(toInt(entry.number("title_id")));
        // Deadlines are merged into the map, not replaced: an entry without one leaves an earlier
        // deadline of that title standing.
        if (entry.has("dead_tm")) kept->titleDeadTm[titles.back()] = entry.number("dead_tm");
    }
    return titles;
}

void onMsgQueryTitle(const Message& reply) {
    // A reply without a worn title leaves the last known one in place, while the two lists below
    // are replaced whole.
    if (reply.has("wear_title")) progress->worn = toInt(reply.message("wear_title").number("title_id"));
    progress->unlocked = takeTitles(reply.messages("unlock_titles"));
    progress->learned = takeTitles(reply.messages("learn_titles"));
    RefreshTitleLayerStatus();
}

// The hero's type has to be known by now, since it decides the first talent of the list.
void InitTalentMgr() {
    kept->TalentInfo = talentsOfHero();
    SendQueryDowerReq();
    SendQueryTitleReq();
    addMsgCallBack("CSQueryNewDowerRsp", onMsgQueryDower);
    addMsgCallBack("CSTitleRsp", onMsgQueryTitle);
}

void RefreshDowerLightCount(int count) {
    // A negative count would break the index arithmetic: -1 % 6 + 1 is 0, which is no talent.
    progress->litCount = std::max(count, 0);
    RefreshTalentLayer();
}

void RefreshDowerStarNum(int64_t count) { progress->stars = count; }  // the screen follows at its next redraw

void ResetTalentMgr() {
    *progress = {};
    // An open talent screen falls back at once to Lv.1 everywhere, with talent 1 as the next.
    RefreshTalentLayer();
}
}  // namespace

namespace TalentMgr {
int nowTalentCount() { return progress->litCount; }
// The turn starts over after each full round: 5 lightings give 6, and 6 lightings give 1 again.
int nextTalentIndex() { return progress->litCount % kTalents + 1; }
// Full rounds count for every talent, and those before the next one have had one more. With 14
// lit, 14 / 6 is 2 and the next is 3, so talents 1 and 2 are at 3 and the rest at 2.
int talentLevel(int index) { return progress->litCount / kTalents + (index < nextTalentIndex() ? 1 : 0); }
int64_t remainStarCount() { return progress->stars; }
int nextTitleRemain() { return progress->toNextTitle; }
const TalentAttributes& totalAttrNum() { return kept->totals; }
int wearTitle() { return progress->worn; }
const std::vector<int>& unlockTitles() { return progress->unlocked; }
const std::vector<int>& learnTitles() { return progress->learned; }
}  // namespace TalentMgr

void SendQueryDowerReq() { send_message("CSQueryNewDowerReq", {}); }
void SendQueryTitleReq() { send_message("CSTitleReq", {}); }

bool SendUserInfoReqTitle() {
    const PlayerId own = UserData::getUserId();
    return send_message("CSGetUserInfoReq", fieldsOf(own, kLongId));
}

Lighting GetNextTalentInfo() { return nextLightings(1); }
TalentCost GetLightTalentTotalCost(int count) { return nextLightings(count).cost; }

Sprite* GetTalentIconByIndex(int index) {
    const Talent* talent = talentAt(index);
    if (!talent) return nullptr;
    return frameIfAny(KICON_BIN, fillText("map_ui_system_icon_FRAME_%d", {talent->id}));
}

int GetTalentIndexById(int64_t talentId) {
    for (int index = 1; talentAt(index); ++index)
        if (talentAt(index)->id == talentId) return index;
    return 0;
}

// An index without a talent leaves the name empty, so the number 5 reads " + 5".
std::string GetTalentAttrStr(int index, int64_t number) {
    const Talent* talent = talentAt(index);
    return fillText("%s + %d", {talent ? GetLuaLocalization(fillText("Name_%d", {talent->id})) : "", number});
}

// The order of the tests decides when a title stands in several places: worn wins over unlocked,
// and unlocked over learned. While nothing is worn, id 0 would count as worn, so ask for real
// titles only.
TitleStatus GetTitleStatus(int titleId) {
    if (titleId == progress->worn) return TitleStatus::worn;
    if (lists(progress->unlocked, titleId)) return TitleStatus::unlocked;
    return lists(progress->learned, titleId) ? TitleStatus::learned : TitleStatus::locked;
}

bool GetTitleLearned(int titleId) { return titleId == progress->worn || lists(progress->learned, titleId); }

int64_t GetIndexTitleDeadTm(int titleId) {
    const auto stored = kept->titleDeadTm.find(titleId);
    return stored == kept->titleDeadTm.end() ? kTitleNeverExpires : stored->second;
}

// Walks up from the first talent title and stops at the first id without a row. If 492001 is
// learned, 492002 unlocked and 492003 locked, the answer is 492003.
int GetNextTitleId() {
    for (int titleId = kFirstTalentTitle; Title[titleId]; ++titleId)
        if (GetTitleStatus(titleId) == TitleStatus::locked) return titleId;
    return 0;
}

Sprite* GetTitleIconById(int titleId) {
    return frameIfAny("UI/ui_title.bin", fillText("map_ui_title_FRAME_%d", {titleId}));
}

TalentAttributes GetAttrTableByTitleId(int titleId) {
    TalentAttributes values{};
    std::ranges::transform(talentsOfHero(), values.begin(),
                           [title = Title[titleId]](const Talent& talent) { return title.number(talent.name); });
    return values;
}

// Goes by the learned list alone, so a worn title adds its values only if the server lists it
// there too.
TalentAttributes GetTitleTotalAttrTable() {
    TalentAttributes sums{};
    for (const int titleId : progress->learned)
        std::ranges::transform(sums, GetAttrTableByTitleId(titleId), sums.begin(), std::plus());
    return sums;
}

// Hit points, the last value, count half and the other five count in full. Values 10, 20, 5, 5, 5
// and 101 give 50.5 + 45 = 95.5. The sum starts from a double, which keeps the half.
double GetTitleFightNumById(int titleId) {
    const TalentAttributes values = GetAttrTableByTitleId(titleId);
    const double hitPoints = static_cast<double>(values.back());
    return std::accumulate(values.begin(), values.end() - 1, hitPoints / 2);
}

// A condition begins like an item and its count.
TitleCondition GetTitleUnlockCondition(int titleId) {
    const auto [type, param] = toItemPair(Title[titleId].text("Unlock_condition"));
    return {type, param};
}

std::optional<ItemPair> GetTitleCostData(int titleId) {
    const Table::Row title = Title[titleId];
    const ItemPair cost = toItemPair(title.text("Cost"));
    return title && cost.id == 0 ? std::nullopt : std::optional(cost);
}

BRIDGE_FUNCTION(InitTalentMgr);
BRIDGE_FUNCTION(ResetTalentMgr);
BRIDGE_FUNCTION(RefreshDowerLightCount);
BRIDGE_FUNCTION(RefreshDowerStarNum);
