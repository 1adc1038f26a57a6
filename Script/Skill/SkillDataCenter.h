// What is known of the hero's own skills: levels, slots and awakened skills. The host pushes all of it.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

struct SkillBasicData {
    int SkillID = 0;
    int SkillLevel = 0;  // 0: not learnt
    int SkillUnLockLevel = 0;
    int SkillMaxLevel = 0;  // 0 until the host pushes one
};

struct SkillSlotData {
    int SlotIndex = 0;  // from 1
    int SkillId = 0;    // 0: empty
};

struct AwakeSkillData {
    int SkillId = 0;
    int SkillLv = 0;
    int EquipedSkillId = 0;  // only that of the last record counts
};

// The figures of one level of a skill, as far as a screen shows them.
struct SkillLevelBasicData {
    int skill_id = 0;
    int skill_level = 0;
    int64_t next_money = 0, next_exploit = 0;  // the price of reaching this level
    int next_lv = 0;                           // and the hero level that it needs
    double diff_hurt = 0;                      // damage in percent
    double skill_attack = 0;
};

namespace SkillDataCenter {
// From the table; none for an id without a row.
std::optional<std::string> GetSkillName(int skillId);
std::optional<std::string> GetSkillDescription(int skillId);
std::optional<std::string> GetOneSkillIconName(int skillId);
std::optional<int> GetOneSkillUnLockLevel(int skillId);
std::optional<std::vector<std::string>> GetOneSkillAttruibte(int skillId);  // the codes of its attributes
int GetOneRoleSkillCount(int heroClass);
bool IsSkillCanLearn(int skillId);  // whether the hero has reached its unlock level

// The skills of the hero's class. A list index counts from 1.
int GetHeroTypeId();                             // both figures of a class share the skills of the odd one
const std::vector<SkillBasicData>& DataTable();  // by unlock level
std::optional<int> GetSkillIdByTableIndex(int listIndex);
std::vector<int> GetOnePageIdList(int page, int perPage);  // pages count from 1 too
int GetOneSkillLevel(int skillId);                         // -1 for a skill that is not in the list
bool IsUptoMaxLevel(int skillId);  // also true for a learnt skill whose top level was never pushed
void PushOneSkillItem(int skillId, int level, std::optional<int> maxLevel);

// Slot n is the n-th record: the host pushes them in their order.
const std::vector<SkillSlotData>& SlotDataTable();
bool IsOneSlotLock(int slot);  // a slot is locked until the host has pushed it
std::optional<int> GetOneSlotSkillId(int slot);
bool SetOneSlotSkillId(int slot, int skillId);                          // false for a locked slot
std::optional<int> GetOneSkillExistInOtherSlot(int slot, int skillId);  // the first other slot that holds the skill

const std::vector<AwakeSkillData>& awakeSkills();  // in the order pushed
std::optional<int> equipedAwakeSkill();
}  // namespace SkillDataCenter

int getNewSkillId();        // the skill that is marked as new, 0 for none
void OnClickSkillButton();  // the player has looked at the skills: the mark goes
