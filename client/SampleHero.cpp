// The hero whom the console's player gets. What he owns can be changed:
//
//   call setItemNumber 416027 0    takes his rename card away
#include "client/SampleHero.h"

#include "host/services/GameManager.h"
#include "host/services/ItemManager.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"

namespace {
// The number is the new total, not a change to it.
void setItemNumber(int itemId, int number) { ItemManager::Get()->setItemNumber(itemId, number); }
BRIDGE_FUNCTION(setItemNumber);
}  // namespace

// Fills the whole UserInfo before handing it to UserData, then sets the id, the fighter, the flag
// and the item. The fighter copies type, name and side from this UserInfo, so changing them above
// changes both.
void enterSampleHero() {
    UserInfo hero;
    hero.type = 1;
    hero.szName = "Aldric";
    hero.level = 30;
    hero.exp = 41250;
    hero.nextExp = 98000;
    hero.effectiveness = 18650;
    hero.m_vip = 2;
    hero.battleSide = 1;
    hero.m_gold = 1250000;
    hero.m_diamond = 860;
    hero.m_diamond_acc = 700;
    hero.m_soulStone = 45;
    hero.m_fragStone = 3200;
    hero.m_reputation = 540;
    hero.m_stamina = 96;
    hero.m_multi_reward = 3;
    // The fighter below repeats this number for its current and total health; change all three
    // together to keep him at full health.
    hero.total_hp = 14200;
    hero.physical_attack = 820;
    hero.skill_attack = 610;
    hero.physical_defence = 305;
    hero.magic_defence = 290;
    hero.skill_defence = 320;
    hero.accurate = 60;
    hero.dodge = 45;
    hero.critical_strike = 52;
    hero.speed = 12;
    hero.m_level_lottery_time = 1;
    UserData::SetUserInfo(hero);
    // Must come before setFighter, whose uid is read back from UserData.
    UserData::Get()->setUserId(PlayerIdMake(100001, 1700000000, 701));
    // Starts with 400 of 1000 rage points, the second rage bar empty.
    UserData::Get()->setFighter({.uid = UserData::getUserId(),
                                 .type = hero.type,
                                 .name = hero.szName,
                                 .battleSide = hero.battleSide,
                                 .currentHp = 14200,
                                 .totalHp = 14200,
                                 .currentRagePoint = 400,
                                 .totalRagePoint = 1000,
                                 .secCurrentRagePoint = 0,
                                 .secTotalRagePoint = 1000});
    // Set after the data above, so code that goes by this flag finds the hero filled in.
    GameManager::Get()->setHasHero(true);
    setItemNumber(416027, 1);  // a rename card
}
