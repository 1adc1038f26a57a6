// The hero whom the console's player gets. What he owns can be changed:
//
//   call setItemNumber 416027 0    takes his rename card away
//   call setOneInstanceStars 200446 0    opens a dungeon for him
#include "client/sample/SampleHero.h"

#include "host/services/GameApi.h"
#include "host/services/GameManager.h"
#include "host/services/InstanceManager.h"
#include "host/services/ItemManager.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"

namespace {
void setItemNumber(int itemId, int number) { ItemManager::Get()->setItemNumber(itemId, number); }
BRIDGE_FUNCTION(setItemNumber);

void setOneInstanceStars(int instanceId, int stars) { InstanceManager::Get()->setOneInstanceStars(instanceId, stars); }
BRIDGE_FUNCTION(setOneInstanceStars);

// The defaults make {} a piece with item 0, which wear uses to leave a place empty.
struct Piece {
    int itemId = 0, level = 0, stars = 0;
    std::vector<EquipHole> holes = {};
};

// Helmet, armour, weapon, shoes, ring and necklace.
void wear(int page, const std::vector<Piece>& pieces) {
    // Pages lie 100 positions apart, and the offset goes up before use: the third piece of page 2
    // goes to kItemHeroEquip + 203.
    int offset = 100 * page;
    for (const Piece& piece : pieces) {
        // The offset advances even for an empty piece, so the following ones keep their places. On
        // page 3 the helmet is left out and the armour still lands on offset 302.
        if (!ItemManager::Get()->setItem(kItemHeroEquip + ++offset, piece.itemId, 1) || !piece.itemId) continue;
        // Level and stars are written to two records, the worn piece and its counterpart for gems
        // at the same offset. Only the first was set above; the code relies on the store having
        // the second as well, for neither pointer is checked.
        for (int base : {kItemHeroEquip, kItemEnchaseEquip}) {
            ItemRecord* record = ItemManager::Get()->findItemByPos(base + offset);
            record->itemLevel = piece.level;
            record->starLevel = piece.stars;
        }
        // Gems are written to the counterpart's record only, the one that the gem functions of the
        // smithy are given a position for.
        EquipData& gems = *ItemManager::Get()->findItemByPos(kItemEnchaseEquip + offset)->m_equipInfo;
        for (const EquipHole& hole : piece.holes) gems.holes[hole.hole_index] = hole;
    }
}

// Without a count a stack holds a single item, as equipment does.
struct Stack {
    int itemId, count = 1;
};

// Into the first empty places behind the base.
void fill(int base, std::initializer_list<Stack> stacks) {
    ItemManager& items = *ItemManager::Get();
    // Kept across the stacks, so they are laid down in the order of the list. The search passes
    // over places already taken, which lets several calls with the same base continue one another.
    int position = base + 1;
    for (const Stack& stack : stacks) {
        while (items.findItemByPos(position) && !items.findItemByPos(position)->isEmpty) ++position;
        // The position is not moved on here; the next search steps over the place just filled.
        items.setItem(position, stack.itemId, stack.count);
    }
}

void giveEquipment() {
    // A hole: its number, the gem, the attribute with its value, and the range of that value.
    const EquipHole attack{1, 417002, 1, 34, 20, 40}, life{1, 417001, 7, 150, 100, 200};
    // The last two name only the hole's number and no gem, for holes that are open but not filled.
    const EquipHole critical{2, 417003, 12, 18, 15, 30}, secondOpen{.hole_index = 2}, thirdOpen{.hole_index = 3};
    // Each entry reads item, level, stars, holes. The order within the list decides the place, so
    // a piece can't be moved without changing where it is worn.
    wear(0, {{400131, 24, 0, {life}},
             {400232, 26, 2, {life, secondOpen}},
             {400332, 30, 3, {attack, critical, thirdOpen}},
             {400431, 22},
             {400531, 20},
             {400622, 18}});
    wear(1,
         {{400121, 15}, {400221, 15, 0, {life}}, {400331, 20, 0, {attack}}, {400421, 12}, {400521, 10}, {400621, 10}});
    // Four pieces only: the places for ring and necklace are not written.
    wear(2, {{400120, 10}, {400220, 10}, {400321, 14}, {400420, 8}});
    wear(3, {{}, {400220, 5}, {400320, 6}});
    fill(kNewEquipment, {{400910}, {400911}});
    // Relies on the two badges having gone to the first two places, which holds because
    // giveInventory clears the store first.
    if (ItemRecord* badge = ItemManager::Get()->findItemByPos(kNewEquipment + 1)) badge->itemLevel = 12;
    if (ItemRecord* badge = ItemManager::Get()->findItemByPos(kNewEquipment + 2)) badge->itemLevel = 1;
    fill(kNewEquipEnchase, {{413003}});  // its second slot is open and empty, the third still locked
}

// Clearing comes first because fill looks for empty places: leftovers would shift everything after
// them, including the dragon heart, which is found by its position.
void giveInventory() {
    ItemManager::Get()->clear();
    giveEquipment();
    // The heart is the last stack put in the bag: 1 + 6 + 6 + 4 + 3 + 5 + 3 + 3 = 31. Adding or
    // removing a bag stack before it means changing this number too.
    constexpr int bag = 0, dragonHeart = 31;                                                          // positions
    fill(bag, {{416027}});                                                                            // a rename card
    fill(bag, {{416016, 120}, {416017, 8}, {416019, 60}, {416020, 240}, {416021, 3}, {416030, 35}});  // materials
    fill(bag, {{411050, 24}, {411051, 18}, {411052, 9}, {411053, 30}, {411054, 4}, {411055, 6}});     // for advancing
    fill(bag, {{415001, 25}, {415002, 12}, {415003, 3}, {415006, 2}});                                // draughts
    fill(bag, {{417001, 14}, {417002, 6}, {417003, 2}});                                              // gems
    fill(bag, {{414003, 17}, {414006, 5}, {416057, 150}, {430152, 12}, {491176, 4}});  // spoils and fragments
    fill(bag, {{400130}, {400322}, {400530}});                                         // spare equipment
    fill(bag, {{430140, 10}, {400840}, {400900}});  // fragments that suffice, a piece of a set, a dragon heart
    if (EquipData* heart = ItemManager::Get()->findItemByPos(dragonHeart)->m_equipInfo)
        heart->holes = {{1, {1, 417000, 7, 600}}, {2, {2, 417000, 12, 25}}};
    // The three 413001 lie in separate places, as fuseStone needs one chosen stone and two others
    // like it.
    fill(kNewEquipStorage, {{413001}, {413001}, {413001}, {413002}, {413101}, {413102}, {413201}, {413304}, {413401}});
    fill(kFairyFragment, {{442004, 17}, {442002, 12}, {442007, 6}, {442010, 20}, {442012, 3}});  // two are complete
}
}  // namespace

// Fills the user record first, then the id, the fighter and the items. Everything is set outright
// rather than added, so entering again starts from the same hero.
void enterSampleHero(int64_t account) {
    UserInfo hero;
    hero.type = 1;
    hero.szName = "Aldric";
    // Strengthening depends on this, since strengthenRefusal works out the cap on equipment levels
    // from the hero's level.
    hero.level = 30;
    hero.exp = 41250;
    hero.nextExp = 98000;
    hero.effectiveness = 18650;
    hero.m_vip = 2;
    hero.battleSide = 1;
    hero.m_gold = 1250000;
    hero.m_diamond = 860;
    // raiseVipLevel compares this total, not the diamonds in hand, with the Diamond column of the
    // Vip table.
    hero.m_diamond_acc = 700;
    hero.m_soulStone = 45;
    hero.m_fragStone = 3200;
    hero.m_reputation = 540;
    hero.m_stamina = 96;
    hero.m_multi_reward = 3;
    // The fighter below repeats this number for its current and total hit points; change them
    // together.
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
    hero.b_hasEnouchFairyFlag = true;
    hero.m_level_lottery_time = 1;
    UserData::SetUserInfo(hero);
    // Must precede setFighter, which reads the id back through getUserId.
    UserData::Get()->setUserId(PlayerIdMake(account, 1700000000, 701));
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
    GameApi::setRestoreTimes(0, 3600);
    GameManager::Get()->setHasHero(true);
    giveInventory();
}
