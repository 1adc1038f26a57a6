// The hero's talents and titles: what the host and the server have told of them, and what the tables say.
//
// The six talents are lit in turn, a level a lighting, so one number, the lit count, tells all their levels. A talent's
// index counts from 1.
#pragma once
#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "Script/GameConfig/Cells.h"

class Sprite;

inline constexpr int kTalents = 6;
// Attack, skill attack, physical, magic and skill defence, hit points: the order of the talents.
using TalentAttributes = std::array<int64_t, kTalents>;

namespace TalentMgr {
int nowTalentCount();
int nextTalentIndex();
int talentLevel(int index);  // how often it was lit
int64_t remainStarCount();
int nextTitleRemain();                   // lightings until the next talent title
const TalentAttributes& totalAttrNum();  // of all lightings so far

int wearTitle();                         // 0 for none
const std::vector<int>& unlockTitles();  // wait to be learned
const std::vector<int>& learnTitles();
}  // namespace TalentMgr

void SendQueryDowerReq();
void SendQueryTitleReq();
bool SendUserInfoReqTitle();  // the reply brings the worn title into the host's record of the hero

struct TalentCost {
    int64_t stars = 0, coins = 0;
};
struct Lighting {
    int64_t gain = 0;
    TalentCost cost;
};

Lighting GetNextTalentInfo();                   // all 0 past the last level: the server decides
TalentCost GetLightTalentTotalCost(int count);  // of so many lightings from now on
Sprite* GetTalentIconByIndex(int index);        // null for an index that no talent has
int GetTalentIndexById(int64_t talentId);       // 0 for an id that none of the six has
std::string GetTalentAttrStr(int index, int64_t number);

enum class TitleStatus { locked = 1, unlocked, learned, worn };

struct TitleCondition {
    int64_t type = 0, param = 0;
    bool isLitCount() const { return type == 1; }  // `param` lightings unlock the title
};

inline constexpr int64_t kTitleNeverExpires = 2147483647;

TitleStatus GetTitleStatus(int titleId);
bool GetTitleLearned(int titleId);  // a worn title counts
int64_t GetIndexTitleDeadTm(int titleId);
int GetNextTitleId();  // the first talent title that is still locked, 0 when none is
Sprite* GetTitleIconById(int titleId);
TalentAttributes GetAttrTableByTitleId(int titleId);
TalentAttributes GetTitleTotalAttrTable();  // of all learned titles
double GetTitleFightNumById(int titleId);
TitleCondition GetTitleUnlockCondition(int titleId);    // the first one, where a title has several
std::optional<ItemPair> GetTitleCostData(int titleId);  // none for a free title, 0 of 0 for an unknown one
