/*
 * Sets the hero's surroundings from pairs of words: the field picks a setter from a table, and the
 * setter turns the value into calls on the host's managers. One lookup serves both the fields and
 * the values that are names, and its error lists the choices. Map and entrance write the same
 * current map id, so the later one wins: map 7 and then entrance none leaves 0. Leaving the world
 * runs some of the same setters with none, but does not touch the time or the forced duels.
 */
#include "client/fields/World.h"

#include <limits>
#include <map>

#include "client/ClientError.h"
#include "client/Words.h"
#include "host/services/Constants.h"
#include "host/services/GameApi.h"
#include "host/services/InstanceManager.h"
#include "host/services/LevelManager.h"
#include "host/services/MonthCardManager.h"
#include "host/services/TimeManager.h"
#include "host/services/XLogicManager.h"

namespace {
// The caller has to name Meaning, as it can't be deduced from a braced list. The result is a copy,
// because the map is a temporary of the call.
template <class Meaning>
Meaning choose(const std::map<std::string, Meaning>& choices, const std::string& name) {
    if (auto choice = choices.find(name); choice != choices.end()) return choice->second;
    std::string names;
    for (const auto& [known, meaning] : choices) names += (names.empty() ? "" : ", ") + known;
    throw ClientError(name + " is none of " + names);
}

int64_t numberUpTo(int64_t highest, const std::string& text) {
    const int64_t number = numberIn<int64_t>(text);
    if (number < 0 || number > highest) throw ClientError("which number, up to " + std::to_string(highest) + "?");
    return number;
}

void setMap(const std::string& id) {
    LevelManager::sShareInstance()->setCurMapId(static_cast<int>(numberUpTo(std::numeric_limits<int>::max(), id)));
}

void setLevel(const std::string& name) {
    // Chosen before anything is touched, so an unknown name leaves the running level as it is.
    const LevelKind kind = choose<LevelKind>({{"none", {}},
                                              {"pve", {.pve = true}},
                                              {"underground", {.underground = true}},
                                              {"elite", {.elite = true}},
                                              {"ppve", {.ppve = true}},
                                              {"cityDefend", {.cityDefend = true}},
                                              {"guildInstance", {.guildInstance = true}},
                                              {"pvp", {.pvp = true}},
                                              {"mandPK", {.mandPK = true}},
                                              {"commonPK", {.commonPK = true}},
                                              {"bestFighter", {.bestFighter = true}},
                                              {"kingOfWar", {.kingOfWar = true}},
                                              {"worldBoss", {.worldBoss = true}}},
                                             name);
    auto* levels = LevelManager::sShareInstance();
    LevelLayer* layer = levels->getCurrentLevelLayer();
    if (name == "none") {
        // With no level running there is nothing to remove, so none may be set twice.
        if (layer) layer->removeFromParent();
        return levels->enter(nullptr, kind);
    }
    // A layer that is already there serves the next kind too. A new one goes in at order -1,
    // behind siblings at 0 and above.
    if (!layer) Display::getRunningScene()->addChild(layer = LevelLayer::create(), -1);
    levels->enter(layer, kind);
}

void setEntrance(const std::string& name) {
    const int entrance = choose<int>({{"none", 0},
                                      {"underground", ENTERANCE_UNDERGROUND},
                                      {"bestFighter", ENTERANCE_BESTFIGHTER},
                                      {"worldBoss", ENTERANCE_WORLDBOSS},
                                      {"monsterInvade", ENTERANCE_MONSTERINVADE}},
                                     name);
    InstanceManager::Get()->setEntrance(entrance);
    // Entrance 0 has no map to ask for, so the map id goes back to 0.
    LevelManager::sShareInstance()->setCurMapId(entrance ? InstanceManager::Get()->getSpecialEnteranceMapId(entrance)
                                                         : 0);
}

void setTime(const std::string& seconds) {
    TimeManager::Get()->sync(numberUpTo(std::numeric_limits<uint32_t>::max(), seconds));
}

// By its days left; 0 is the last.
void setMonthCard(const std::string& days) {
    constexpr int kLongest = 999;
    // Three cases come from one text: "expired" raises the alarm and sets no days, "none" swaps in
    // a blank card, and a number such as 30 becomes the days left.
    MonthCard card{.card_id = 10484, .is_alarm = days == "expired", .diamond_amount = 100};
    if (days == "none")
        card = {};
    else if (!card.is_alarm)
        card.day_count = static_cast<int>(numberUpTo(kLongest, days));
    MonthCardManager::Get()->setMonthCard(card);
}

void setForcedDuels(const std::string& value) {
    GameApi::setEnforceFight(choose<bool>({{"on", true}, {"off", false}}, value));
}
}  // namespace

void setWorld(const std::string& field, const std::string& value) {
    using Setter = void (*)(const std::string&);
    // The setter is looked up first, so an unknown field throws before the value is read.
    choose<Setter>({{"map", setMap},
                    {"level", setLevel},
                    {"entrance", setEntrance},
                    {"time", setTime},
                    {"forcedDuels", setForcedDuels},
                    {"monthCard", setMonthCard}},
                   field)(value);
}

void leaveWorld() {
    setLevel("none");
    // This also puts the map id back to 0, so the map needs no call of its own.
    setEntrance("none");
    setMonthCard("none");
    XLogicManager::sharedManager()->setIsBattleFinish(false);
}
