/*
 * Opens the overlay for the health bars and passes the health notices on to the host. On opening
 * it hides the bars that the current level has no use for, and registers one handler for each of
 * three messages. The handlers share their code and differ in the kind they hand over.
 */
#include "Script/Instance/WorldBoss/WorldBossHPLayer.h"

#include "Script/Common/Kit.h"
#include "host/services/LevelManager.h"
#include "host/services/SpriteMonsterMgr.h"

namespace {
// These numbers go to the host as they stand, so they must not be renumbered.
enum MonsterKind { kWorldBoss = 1, kHeroDungeon = 2, kCity = 3 };

// The host draws the bars, and gets the values also when the overlay has closed.
template <MonsterKind kind>
bool onBlood(const Message& notice) {
    const MessageList monsters = notice.messages("monsters");
    for (const Message& monster : monsters)
        SpriteMonsterMgr::Get()->updateSpecialMonsterHPLayer(toInt(monster.number("id")), monster.number("blood"),
                                                             monster.number("total_hp"), kind);
    // A notice without monsters changes nothing and is answered with false.
    return !monsters.empty();
}

class WorldBossHPLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        // The layout holds both sets: defending the city leaves the city's bar, every other level
        // the boss's.
        if (LevelManager::sShareInstance()->isCurrentCityDefendLevel())
            setVisible({"bossHPBG", "bossHPBar", "bossName", "bossLevel", "bossHPNum"}, false);
        else
            setVisible({"cityHPBG", "cityHPBar", "cityName"}, false);
        addMsgCallBack("CSWBMonsterBloodRsp", onBlood<kWorldBoss>);
        addMsgCallBack("CSBBMonsterBloodRsp", onBlood<kHeroDungeon>);
        addMsgCallBack("CSCityBloodRsp", onBlood<kCity>);
    }
};

const ScreenStyle WorldBossHPLayer::style{.tag = UITagTable::WorldBossHPLayer,
                                          .file = "WorldBossHPUI",
                                          .layout = "WorldBossHPUI",
                                          .onStack = true,
                                          .closesOn = ClosesOn::nothing};

const Route route{UITagTable::WorldBossHPLayer, [] { openScreen<WorldBossHPLayer>(); }};
}  // namespace

void closeWorldBossHPLayer() { closeScreen<WorldBossHPLayer>(); }
