/*
 * Turns the server's messages into companion records, keeps them up to date and defines their
 * order in lists. `create` fills the identity fields and then runs the same update methods that
 * later messages use, so both paths read a part in the same way. An update replaces its part as a
 * whole and leaves the record alone when the part is missing. The fetter and effectiveness updates
 * also notify listeners, after the new value is stored.
 */
#include "Script/Fairy/PlayerFairyInfo.h"

#include <tuple>

#include "Script/Common/Prices.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/Fairy/FairyPosition.h"
#include "host/services/NotificationCenter.h"
#include "runtime/Log.h"
#include "runtime/protobuf/Message.h"

namespace {
FairySkill readSkill(const Message& wire) {
    FairySkill skill;
    skill.id = wire.number("id");
    skill.val = wire.number("val");
    skill.next_val = wire.number("next_val");
    skill.lv = wire.number("lv");
    skill.limit = wire.number("limit");
    skill.consume = readItems(wire.messages("consume"));
    return skill;
}

// A position outside every class counts as the bag.
int positionClass(int pos) { return isBattleFairy(pos) ? 1 : isAssistFairy(pos) ? 2 : isFriendlyFairy(pos) ? 3 : 4; }

// Tuples compare from left to right and smaller comes first, so values that should run downwards
// are negated. Within a position class quality 6 at grade 0 precedes quality 5 at grade 7, as -6
// is less than -5 and the grade is no longer looked at.
auto orderKey(const PlayerFairyInfo& fairy) {
    const FairyBasicInfo& kind = getFairyBasicInfo(fairy.fairyId);
    const auto higherFirst = [](int64_t value) { return -value; };
    return std::tuple(positionClass(fairy.pos), higherFirst(kind.quality), higherFirst(fairy.fairyGrade), kind.element,
                      higherFirst(fairy.fairyLevel), higherFirst(fairy.fairyId));
}
}  // namespace

FairyAttributes readFairyAttributes(const MessageList& list) {
    FairyAttributes attributes;
    // If a key comes twice, the later entry wins.
    for (const Message entry : list) attributes[entry.number("key")] = entry.number("value");
    return attributes;
}

int64_t attributeOf(const FairyAttributes& attributes, int key) {
    // Looked up with `find`, since the map is const and `[]` would insert a missing key.
    const auto attribute = attributes.find(key);
    return attribute == attributes.end() ? 0 : attribute->second;
}

std::string PlayerFairyInfo::nameWithGrade() const {
    const std::string& name = getFairyBasicInfo(fairyId).name;
    return fairyGrade > 0 ? name + "+" + std::to_string(fairyGrade) : name;
}

Sprite* PlayerFairyInfo::icon() const { return fairyIcon(fairyId, evolveState); }

PlayerFairyInfo PlayerFairyInfo::create(const Message& wire) {
    PlayerFairyInfo fairy;
    // Both positions start equal. The update methods touch neither, so a move has to be written to
    // `pos` from outside.
    fairy.pos = fairy.firstPos = wire.number("fairy_pos");
    fairy.fairyId = wire.number("fairy_id");
    fairy.fairyBornTime = wire.number("fairy_born_time");
    fairy.fairyGetWay = wire.number("fairy_get_way");
    // Set directly rather than through updateEffectiveness, so a new record doesn't announce a
    // change of power.
    fairy.fairyEffectiveness = wire.number("fairy_effectiveness");
    fairy.updateBasicInfo(wire);
    fairy.updateAttrInfo(wire);
    fairy.updateTrainAttrInfo(wire);
    // Any broadcast from here happens before `create` returns, so before the caller can store the
    // record.
    fairy.updateFetterInfo(wire);
    fairy.updateSkillInfo(wire);
    return fairy;
}

void PlayerFairyInfo::updateBasicInfo(const Message& wire) {
    if (!wire.has("fairy_basic")) return;
    const Message basic = wire.message("fairy_basic");
    fairyLevel = basic.number("fairy_lv");
    fairyGrade = basic.number("fairy_grade");
    fairyStatus = basic.number("fairy_status");
    fairyExp = basic.number("fairy_exp");
    fairyNextLvExp = basic.number("next_lv_exp");
    evolveState = basic.number("fairy_evolve");
}

void PlayerFairyInfo::updateAttrInfo(const Message& wire) {
    if (const MessageList list = wire.messages("fairy_attrs"); !list.empty()) fairyAttr = readFairyAttributes(list);
}

void PlayerFairyInfo::updateTrainAttrInfo(const Message& wire) {
    if (const MessageList list = wire.messages("fairy_train_attrs"); !list.empty())
        fairyTrainAttr = readFairyAttributes(list);
}

void PlayerFairyInfo::updateFetterInfo(const Message& wire) {
    const std::vector<int64_t> ids = wire.numbers("fairy_rel_ids");
    if (ids.empty()) return;
    // The new set replaces the old one, so a fetter that is no longer listed is dropped. It is
    // stored before the broadcast so that listeners who read this record find the new state.
    fairyFetters = std::set<int>(ids.begin(), ids.end());
    NotificationCenter::defaultCenter()->broadcast(GM_ATTR_FAIRY_FETTER);
}

void PlayerFairyInfo::updateEffectiveness(const Message& wire) {
    const int64_t power = wire.number("fairy_effectiveness");
    // The presence check keeps a message without this field from being taken as a new power.
    if (!wire.has("fairy_effectiveness") || power == fairyEffectiveness) return;
    fairyEffectiveness = power;
    NotificationCenter::defaultCenter()->broadcast(GM_ATTR_FAIRY_EFFECTIVENESS);
}

void PlayerFairyInfo::updateSkillInfo(const Message& wire) {
    const MessageList skills = wire.messages("fairy_skills");
    if (skills.empty()) return;
    // Clearing comes after the empty check, or a message without skills would wipe them.
    // References to the old skills become invalid here.
    fairySkill.clear();
    fairySkill.reserve(skills.size());
    for (const Message skill : skills) fairySkill.push_back(readSkill(skill));
}

void PlayerFairyInfo::toString() const {
    hostLog("PlayerFairyInfo");
    hostLog("-------------");
    hostLog("pos: " + std::to_string(pos));
    hostLog("fairyId: " + std::to_string(fairyId));
    hostLog("fairyLevel: " + std::to_string(fairyLevel));
    hostLog("fairyGrade: " + std::to_string(fairyGrade));
    hostLog("-------------");
}

// Companions that agree in all the key's parts count as equal, and neither precedes the other.
// Position isn't compared beyond its class, so two alike in the bag keep a fixed order only under
// a stable sort.
bool compareFairyOrder(const PlayerFairyInfo& first, const PlayerFairyInfo& second) {
    return orderKey(first) < orderKey(second);
}
