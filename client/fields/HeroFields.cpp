/*
 * Reads and writes the hero's record by field name through one table, whose rows pair a name with
 * a function that finds the field in a given record and, for some, an event. Both ways work on a
 * copy of the record; a change takes hold when the whole copy is handed back to UserData, so a
 * value that is refused leaves the record as it was. The event goes out after that, when listeners
 * can already read the new value. The two texts, name and guild name, stand outside the table and
 * change without an event.
 */
#include "client/fields/HeroFields.h"

#include <variant>

#include "client/ClientError.h"
#include "host/services/Constants.h"
#include "host/services/NotificationCenter.h"
#include "host/services/UserData.h"

namespace {
// Marks a field whose change is not broadcast, so no event in the table may have this number.
constexpr int kNoEvent = 0;

using Place = std::variant<int*, int64_t*, bool*, std::optional<int>*>;

// A row of the table. It holds a function and not a pointer to the field, since the record in
// question is another copy each time.
struct HeroField {
    std::string_view name;
    Place (*placeIn)(UserInfo& hero);
    int event = kNoEvent;
    // Falls back to the first name, so that a field without a plain one needs no case of its own
    // in the lookup.
    std::string_view plainName = name;
};

// Fills the first two values of a row: the member's text as the name, and a lambda without
// captures, which turns into a plain function pointer. For m_guildId.low the name is
// "m_guildId.low", dot included.
#define FIELD(member) #member, [](UserInfo & hero) -> Place { return &hero.member; }
const HeroField kFields[] = {
    {FIELD(type), kNoEvent, "class"},
    {FIELD(m_guildId.high)},
    {FIELD(m_guildId.low), kNoEvent, "guild"},
    {FIELD(level), GM_ATTR_HERO_LEVEL_UPDATE},
    {FIELD(exp), GM_ATTR_EXP_UPDATE},
    {FIELD(nextExp)},
    {FIELD(effectiveness), GM_ATTR_ABILITY_ALL_UPDATE, "power"},
    {FIELD(m_vip), GM_ATTR_VIP_LEVEL_CHANGE, "vip"},
    {FIELD(current_title), kNoEvent, "title"},
    {FIELD(element_property), kNoEvent, "element"},
    {FIELD(battleSide)},
    {FIELD(m_gold), GM_ATTR_COIN_UPDATE, "coin"},
    {FIELD(m_diamond), GM_ATTR_SP_DIAMOND_UPDATE, "diamond"},
    {FIELD(m_diamond_acc)},
    {FIELD(m_soulStone), kNoEvent, "soulStone"},
    {FIELD(m_fragStone), kNoEvent, "fragStone"},
    {FIELD(m_reputation), GM_ATTR_REPUTATION_UPDATE, "reputation"},
    {FIELD(m_player_exploit), GM_ATTR_PLAYER_EXPOLIT, "exploit"},
    {FIELD(m_playerGemAnima), GM_ATTR_PLAYER_GEM_ANIMA, "anima"},
    {FIELD(m_player_diamond_score), GM_ATTR_PLAYER_DIAMOND_SCORE},
    {FIELD(m_pvaitopCoin), GM_UPDATE_TOP_PVAI_INTEGRATE},
    {FIELD(m_stamina), kNoEvent, "stamina"},
    {FIELD(m_multi_reward)},
    {FIELD(total_hp), GM_ATTR_HEALTH_POINT_UPDATE},
    {FIELD(physical_attack), GM_ATTR_PHYSICAL_ATTACK_UPDATE},
    {FIELD(magic_attack), GM_ATTR_MAGIC_ATTACK_UPDATE},
    {FIELD(skill_attack), GM_ATTR_SKILL_ATTACK_UPDATE},
    {FIELD(physical_defence), GM_ATTR_PHYSICAL_DEFENCE_UPDATE},
    {FIELD(magic_defence), GM_ATTR_MAGIC_DEFENCE_UPDATE},
    {FIELD(skill_defence), GM_ATTR_SKILL_DEFENCE_UPDATE},
    {FIELD(accurate), GM_ATTR_ACCURATE_UPDATE},
    {FIELD(dodge), GM_ATTR_DODGE_UPDATE},
    {FIELD(wreck), GM_ATTR_WRECK_UPDATE},
    {FIELD(parry), GM_ATTR_PARRY_UPDATE},
    {FIELD(critical_strike), GM_ATTR_CRITICAL_STRIKE_UPDATE},
    {FIELD(tenacity), GM_ATTR_TENACITY_UPDATE},
    {FIELD(slay), GM_ATTR_SLAY_UPDATE},
    {FIELD(speed), GM_ATTR_SPEED_UPDATE},
    {FIELD(courage), GM_ATTR_COURAGE_UPDATE},
    {FIELD(charm), GM_ATTR_CHARM_UPDATE},
    {FIELD(trick), GM_ATTR_TRICK_UPDATE},
    {FIELD(m_skill_pint), GM_ATTR_PLAYER_SKILL_POINT_ADD, "skillPoints"},
    {FIELD(m_skill_point_buy_times)},
    {FIELD(b_hasEnouchFairyFlag), GM_ATTR_FARIY_FLAG_ENOUGH},
    {FIELD(m_min_equip_star_level)},
    {FIELD(m_gemRecastTimes)},
    {FIELD(m_aresPagodaCurrentLayer), GM_ATTR_MARS_TOWER_NUM},
    {FIELD(m_aresPagodaCurrentHP), GM_ATTR_MARS_TOWER_CURRENT_HP},
    {FIELD(m_aresPagodaTotalHP)},
    {FIELD(m_aresPagodaBuyHPTime), GM_ATTR_MARS_TOWER_BUY_BLOOD},
    {FIELD(m_aresPagodaResetTime), GM_ATTR_MARS_TOWER_RESET_TIMES},
    {FIELD(m_aresPagodaEffectiveness)},
    {FIELD(m_pvaitopFightTimes), GM_UPDATE_TOP_PVAI_FIGHT_TIMES},
    {FIELD(b_reputationExchangeFlag)},
    {FIELD(m_pvaiRewardTime)},
    {FIELD(m_pvpDuelTimesNum)},
    {FIELD(m_pvpDueledTimesNum)},
    {FIELD(pay_money)},
    {FIELD(mine_money), GM_ATTR_BAO_ZHANG_COIN_CHANGE},
    {FIELD(suspend_limit_exp)},
    {FIELD(m_payRewardTime)},
    {FIELD(m_loginRewardTime)},
    {FIELD(m_continueloginTime)},
    {FIELD(m_signin_signed_day)},
    {FIELD(m_signin_now_day)},
    {FIELD(m_signin_last_signtime)},
    {FIELD(m_level_lottery_time), GM_ATTR_LEVEL_LOTTERY_TIMES},
    {FIELD(m_level_lottery_type), GM_ATTR_LEVEL_LOTTERY_TYPE},
    {FIELD(m_totalMailNum)},
    {FIELD(m_playerExploerExperience), GM_ATTR_PLAYER_EXPLOER_EXP},
    {FIELD(m_enterManorTimes)},
    {FIELD(m_buyManorTimes)},
};
#undef FIELD

// The first row that matches by either name wins, so a name used in two rows would reach the
// earlier one alone.
const HeroField& fieldNamed(std::string_view name) {
    for (const HeroField& field : kFields)
        if (field.name == name || field.plainName == name) return field;
    throw ClientError("the hero has no number " + std::string(name));
}

std::string* textIn(UserInfo& hero, std::string_view name) {
    if (name == "name" || name == "szName") return &hero.szName;
    return name == "guildName" ? &hero.guildName : nullptr;
}

int64_t load(const auto* place) { return *place; }
// An optional that holds nothing reads as 0, just like one that holds 0.
int64_t load(const std::optional<int>* place) { return place->value_or(0); }

template <class Number>
void store(Number* place, int64_t value) {
    *place = static_cast<Number>(value);
    // Converts back to see whether anything was lost: 2 stored in a bool comes back as 1 and is
    // refused, as is 3000000000 in an int.
    if (static_cast<int64_t>(*place) != value) throw ClientError(std::to_string(value) + " does not fit");
}
void store(std::optional<int>* place, int64_t value) { store(&place->emplace(), value); }
}  // namespace

HeroFieldKind kindOfHeroField(std::string_view name) {
    // A blank record is enough, as the kind follows from the type of the pointer and not from the
    // value.
    UserInfo hero;
    if (textIn(hero, name)) return HeroFieldKind::text;
    return std::holds_alternative<bool*>(fieldNamed(name).placeIn(hero)) ? HeroFieldKind::flag : HeroFieldKind::number;
}

int64_t heroField(std::string_view name) {
    // Has to live until the value is read, because the place points into this copy.
    UserInfo hero = UserData::GetUserInfo();
    return std::visit([](const auto* place) { return load(place); }, fieldNamed(name).placeIn(hero));
}

void setHeroField(std::string_view name, int64_t value) {
    const HeroField& field = fieldNamed(name);
    UserInfo hero = UserData::GetUserInfo();
    std::visit([&](auto* place) { store(place, value); }, field.placeIn(hero));
    UserData::SetUserInfo(hero);
    if (field.event != kNoEvent) NotificationCenter::defaultCenter()->broadcast(field.event);
    // The level board shares the slot machine's spins, but hears of them under their attribute key.
    if (field.event == GM_ATTR_LEVEL_LOTTERY_TIMES)
        NotificationCenter::defaultCenter()->broadcast(PB_ATTR_LEVEL_SPINNER_SURPLUS);
}

void setHeroText(std::string_view name, const std::string& text) {
    UserInfo hero = UserData::GetUserInfo();
    std::string* place = textIn(hero, name);
    if (!place) throw ClientError("the hero has no text " + std::string(name));
    *place = text;
    UserData::SetUserInfo(hero);
}
