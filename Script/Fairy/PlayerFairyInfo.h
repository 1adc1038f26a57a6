// One companion that a player owns. A record is a plain value: a copy shares nothing with its source.
#pragma once
#include <cstdint>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "Script/GameConfig/Cells.h"

class Message;
class MessageList;
class Sprite;

inline constexpr int kAwakeningGrade = 8;  // the advance from here is the awakening
inline constexpr int kGodGrade = 9;        // and leads here

// The server's keys for a companion's attributes.
namespace FairyAttribute {
inline constexpr int phyAttack = 1, magAttack = 2, skiAttack = 3, phyDefense = 4, magDefense = 5, skiDefense = 6,
                     hp = 7;
}  // namespace FairyAttribute

using FairyAttributes = std::map<int, int64_t>;                   // by FairyAttribute
FairyAttributes readFairyAttributes(const MessageList& list);     // of entries with `key` and `value`
int64_t attributeOf(const FairyAttributes& attributes, int key);  // 0 for one that the server left out

struct FairySkill {
    int id = 0;
    int val = 0;                    // bonus of its cultivation
    int next_val = 0;               // the same at the next cultivation level
    int lv = 0;                     // cultivation level
    int limit = 0;                  // the companion's level that the next cultivation needs; 0: none
    std::vector<ItemPair> consume;  // materials of the next cultivation

    bool isRageSkill() const { return id >= 6000; }  // comes with evolving
};

struct PlayerFairyInfo {
    int pos = 0;
    int firstPos = 0;  // where the server first named it; a move leaves this, so it tells two of a kind apart
    int fairyId = 0;
    int fairyLevel = 0;
    int fairyGrade = 0;
    int fairyStatus = 0;
    int64_t fairyExp = 0;  // inside its level
    int64_t fairyNextLvExp = 0;
    int evolveState = 0;  // 0: not evolved; else the item position of its evolution equipment
    int64_t fairyBornTime = 0;
    int fairyGetWay = 0;
    int64_t fairyEffectiveness = 0;  // combat power
    bool isNewFlag = false;          // until the player taps or moves it; the server doesn't keep this
    FairyAttributes fairyAttr;
    FairyAttributes fairyTrainAttr;      // what potential training added
    std::set<int> fairyFetters;          // the active ones
    std::vector<FairySkill> fairySkill;  // in the server's order

    bool isOnExpedition() const { return fairyStatus == 5; }
    bool isUntouched() const { return fairyLevel == 1 && fairyGrade == 0; }  // only these serve as material
    std::string nameWithGrade() const;                                       // "Ash+3"; at grade 0 the bare name
    Sprite* icon() const;  // for its evolve state; null when the sheet lacks the frame

    // From the server's FairyInfo. One that has active fetters is announced with GM_ATTR_FAIRY_FETTER.
    static PlayerFairyInfo create(const Message& wire);

    // Each takes its part from a FairyInfo or a CSNotifyUpdateFairyRsp. A part that did not come changes nothing, and
    // an empty list can't be told from none.
    void updateBasicInfo(const Message& wire);
    void updateAttrInfo(const Message& wire);
    void updateTrainAttrInfo(const Message& wire);
    void updateFetterInfo(const Message& wire);     // broadcasts GM_ATTR_FAIRY_FETTER, also for the same fetters
    void updateEffectiveness(const Message& wire);  // broadcasts GM_ATTR_FAIRY_EFFECTIVENESS on a change
    void updateSkillInfo(const Message& wire);

    void toString() const;  // to the log
};

// The order of every list of companions: battle, assist, friend, bag; then higher quality, higher grade, lower element,
// higher level, higher id.
bool compareFairyOrder(const PlayerFairyInfo& first, const PlayerFairyInfo& second);
