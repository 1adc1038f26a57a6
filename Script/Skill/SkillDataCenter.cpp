/*
 * Holds the hero's skills, slots and awakened skills for the run, and answers the screens from
 * them and from the skills_ui table. SkillDataCenterInitData has to run before the pushes: it
 * empties all three lists and builds the class list, in which later pushes look up their skill.
 * The bridge functions at the end let the host write this state, while the functions of the
 * namespace mostly read it. Positions in lists and slots count from 1 throughout.
 */
#include "Script/Skill/SkillDataCenter.h"

#include <algorithm>
#include <utility>

#include "Script/Common/Numbers.h"
#include "Script/GameConfig/HeroTables.h"
#include "Script/GameConfig/Localization.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "host/services/SkillUIManager.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
constexpr int kNewSkillAttribute = 1200010;  // under which the server keeps the mark

struct Skills {
    std::vector<SkillBasicData> ofClass;
    std::vector<SkillSlotData> slots;
    std::vector<AwakeSkillData> awakened;
};
RunState<Skills> skills;   // outlast a logout: the next rebuild replaces them
RunState<int> newSkillId;  // outlasts both

// The pointer leads into the list itself, so it must not be kept across a rebuild.
SkillBasicData* GetOneSkillDataBySkillId(int skillId) {
    const auto found = std::ranges::find(skills->ofClass, skillId, &SkillBasicData::SkillID);
    return found == skills->ofClass.end() ? nullptr : &*found;
}

template <class Record>
Record* recordAt(std::vector<Record>& list, int number) {
    // With 5 records the numbers 1 to 5 give elements 0 to 4, while 0, 6 and negative numbers give
    // null. cmp_less_equal compares the signed number with the unsigned size without converting
    // either.
    return number >= 1 && std::cmp_less_equal(number, list.size()) ? &list[number - 1] : nullptr;
}

std::optional<std::string> textOf(int skillId, std::string_view column) {
    // The column holds a key for the localization, not the text itself.
    const Table::Row row = skills_ui[skillId];
    return row ? std::optional(GetLuaLocalization(row.text(column))) : std::nullopt;
}

bool belongsTo(Table::Row skill, int heroClass) {
    // A row without a role_type belongs to no class, whatever number() gives for it.
    return skill.find("role_type") && skill.number("role_type") == heroClass;
}

std::vector<SkillBasicData> GetHeroAllSkillIds(int heroClass) {
    std::vector<SkillBasicData> list;
    for (const Table::Row row : skills_ui)
        if (belongsTo(row, heroClass))
            list.push_back({.SkillID = row.key(), .SkillUnLockLevel = toInt(row.number("unlock_level"))});
    // Skills with equal unlock levels keep the order in which the table gave them. Their level and
    // top level are still 0 here, so each counts as not learnt until a push says otherwise.
    std::ranges::stable_sort(list, {}, &SkillBasicData::SkillUnLockLevel);
    return list;
}

// Slots and awakened skills go as well, so whatever was pushed before this call is lost.
bool SkillDataCenterInitData() {
    *skills = {};
    skills->ofClass = GetHeroAllSkillIds(SkillDataCenter::GetHeroTypeId());
    return true;
}

bool PushSkillItemToDataCenter(int skillId, int level, std::optional<int> maxLevel) {
    SkillDataCenter::PushOneSkillItem(skillId, level, maxLevel);
    return true;
}

bool PushSkillSlotInfoToLua(int slot, std::optional<int> content) {
    const int skillId = content.value_or(0);
    // A second push for a slot overwrites its record instead of adding one. Other functions find
    // slot n by its position, which a duplicate would shift.
    const auto known = std::ranges::find(skills->slots, slot, &SkillSlotData::SlotIndex);
    if (known == skills->slots.end())
        skills->slots.push_back({slot, skillId});
    else
        known->SkillId = skillId;
    return true;
}

// Puts a skill into the first empty slot and tells the server. With slots 7, 0, 0 skill 9 goes
// into slot 2, while skill 7 changes nothing because it is already equipped. The host gets true in
// either case.
bool EquipSkillToLeftSlot(int skillId) {
    auto& slots = skills->slots;
    const auto free = std::ranges::find(slots, 0, &SkillSlotData::SkillId);
    if (free == slots.end() || std::ranges::count(slots, skillId, &SkillSlotData::SkillId) > 0) return true;
    free->SkillId = skillId;
    SkillUIManager::getInstance()->sendSetSlotAttributeMessage(free->SlotIndex, skillId);
    return true;
}

void initAwakeSkillData(int skillId, int level, int equiped) { skills->awakened.push_back({skillId, level, equiped}); }
void clearAwakeSkillData() { skills->awakened.clear(); }
void updateEquipedAwakeSkill(int skillId) {
    // The id goes into the last record, where equipedAwakeSkill reads it; with no record there is
    // nowhere to keep it and it is dropped.
    if (!skills->awakened.empty()) skills->awakened.back().EquipedSkillId = skillId;
}

// The mark changes here at once, without waiting for the server. An id of 0 clears it, which is
// what OnClickSkillButton does.
void SetNewSkillId(int skillId) {
    *newSkillId = skillId;
    send_message("CSAttributesSetReq", {{"key", kNewSkillAttribute}, {"value", skillId}});
}
}  // namespace

namespace SkillDataCenter {
std::optional<std::string> GetSkillName(int skillId) { return textOf(skillId, "skill_name"); }
std::optional<std::string> GetSkillDescription(int skillId) { return textOf(skillId, "skill_description"); }

std::optional<std::string> GetOneSkillIconName(int skillId) {
    return std::optional<std::string>(skills_ui[skillId].find("skill_icon"));
}

std::optional<int> GetOneSkillUnLockLevel(int skillId) {
    const Table::Row row = skills_ui[skillId];
    return row ? std::optional(toInt(row.number("unlock_level"))) : std::nullopt;
}

std::optional<std::vector<std::string>> GetOneSkillAttruibte(int skillId) {
    const Table::Row row = skills_ui[skillId];
    if (!row) return std::nullopt;
    std::vector<std::string> codes;
    // The column lists the codes with slashes between them: "a/b" gives "a" and "b".
    for (const std::string_view code : pieces(row.text("core_attribute"), '/')) codes.emplace_back(code);
    return codes;
}

int GetOneRoleSkillCount(int heroClass) {
    int count = 0;
    for (const Table::Row row : skills_ui) count += belongsTo(row, heroClass);
    return count;
}

bool IsSkillCanLearn(int skillId) {
    const auto unlockLevel = GetOneSkillUnLockLevel(skillId);
    // An id without a row has no unlock level and so cannot be learnt.
    return unlockLevel && *unlockLevel <= UserData::GetUserLevel();
}

int GetHeroTypeId() {
    constexpr int kLastType = 12;
    const int type = UserData::GetUserType();
    // Even types from 2 to 12 go down by one: 2 becomes 1 and 12 becomes 11. Odd types, 0 and
    // everything above 12 stay as they are.
    return type > 0 && type <= kLastType && type % 2 == 0 ? type - 1 : type;
}

const std::vector<SkillBasicData>& DataTable() { return skills->ofClass; }

std::optional<int> GetSkillIdByTableIndex(int listIndex) {
    const SkillBasicData* skill = recordAt(skills->ofClass, listIndex);
    return skill ? std::optional(skill->SkillID) : std::nullopt;
}

std::vector<int> GetOnePageIdList(int page, int perPage) {
    std::vector<int> ids;
    for (int position = 1; position <= perPage; ++position)
        if (const auto id = GetSkillIdByTableIndex((page - 1) * perPage + position)) ids.push_back(*id);
    return ids;
}

int GetOneSkillLevel(int skillId) {
    const SkillBasicData* skill = GetOneSkillDataBySkillId(skillId);
    return skill ? skill->SkillLevel : -1;
}

bool IsUptoMaxLevel(int skillId) {
    const SkillBasicData* skill = GetOneSkillDataBySkillId(skillId);
    // A skill not learnt has level 0 and may have a top level of 0 too; without the test for a
    // level above 0 it would count as finished.
    return skill && skill->SkillLevel > 0 && skill->SkillLevel >= skill->SkillMaxLevel;
}

// Takes the level as given, without comparing it with the old one. A missing top level leaves the
// known one in place, and a skill outside the class list is ignored.
void PushOneSkillItem(int skillId, int level, std::optional<int> maxLevel) {
    SkillBasicData* skill = GetOneSkillDataBySkillId(skillId);
    if (!skill) return;
    skill->SkillLevel = level;
    if (maxLevel) skill->SkillMaxLevel = *maxLevel;
}

const std::vector<SkillSlotData>& SlotDataTable() { return skills->slots; }
bool IsOneSlotLock(int slot) { return !recordAt(skills->slots, slot); }

std::optional<int> GetOneSlotSkillId(int slot) {
    const SkillSlotData* record = recordAt(skills->slots, slot);
    return record ? std::optional(record->SkillId) : std::nullopt;
}

// Changes the record here and sends nothing, unlike EquipSkillToLeftSlot.
bool SetOneSlotSkillId(int slot, int skillId) {
    SkillSlotData* record = recordAt(skills->slots, slot);
    if (record) record->SkillId = skillId;
    return record != nullptr;
}

std::optional<int> GetOneSkillExistInOtherSlot(int slot, int skillId) {
    // The first locked slot is the one after the last record, so it ends the search. With slots 4,
    // 9, 9 a search for skill 9 from slot 2 gives 3.
    for (int other = 1; !IsOneSlotLock(other); ++other)
        if (other != slot && GetOneSlotSkillId(other) == skillId) return other;
    return std::nullopt;
}

const std::vector<AwakeSkillData>& awakeSkills() { return skills->awakened; }

std::optional<int> equipedAwakeSkill() {
    return skills->awakened.empty() ? std::nullopt : std::optional(skills->awakened.back().EquipedSkillId);
}
}  // namespace SkillDataCenter

int getNewSkillId() { return *newSkillId; }
void OnClickSkillButton() { SetNewSkillId(0); }

BRIDGE_FUNCTION(SkillDataCenterInitData);
BRIDGE_FUNCTION(PushSkillItemToDataCenter);
BRIDGE_FUNCTION(PushSkillSlotInfoToLua);
BRIDGE_FUNCTION(EquipSkillToLeftSlot);
BRIDGE_FUNCTION(initAwakeSkillData);
BRIDGE_FUNCTION(updateEquipedAwakeSkill);
BRIDGE_FUNCTION(clearAwakeSkillData);
BRIDGE_FUNCTION_AS("GetOneSkillIconName", SkillDataCenter::GetOneSkillIconName);
BRIDGE_FUNCTION(SetNewSkillId);
BRIDGE_FUNCTION(getNewSkillId);
BRIDGE_FUNCTION(OnClickSkillButton);

// Running the module under this path runs the one under GameConfig.
MODULE("Script/Skill/SkillBasicDataTable") { bridge::runModule("Script/GameConfig/SkillBasicDataTable"); }
