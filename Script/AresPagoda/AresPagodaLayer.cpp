/*
 * Shows the tower: both fighters, a column of four floors with their rewards, the HP, the prices
 * of refills and resets, and the companions that are asked for. Opening draws what is already
 * known from the hero's record and the data center, then sends two requests. Changes to the hero's
 * record arrive as events, and each redraws its own part. The opponent and the companions come in
 * through the free functions at the end, which look for the open screen and do nothing without
 * one.
 */
#include "Script/AresPagoda/AresPagodaLayer.h"

#include <algorithm>
#include <set>

#include "Script/AresPagoda/AresPagodaClimb.h"
#include "Script/AresPagoda/AresPagodaMessage.h"
#include "Script/AresPagoda/AresPagodaSelectFairyLayer.h"
#include "Script/Common/HeroPictures.h"
#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/FairyLayer/showTipWithDetails.h"
#include "Script/GameConfig/HeroTables.h"
#include "host/services/ItemManager.h"
#include "host/services/UserData.h"

namespace {
constexpr int kAssistSlots = 5;
constexpr int kBaseFrame = 5;                 // the column's frames count from 1 at the top
constexpr int kShownFloors = kBaseFrame - 1;  // the base holds none

// The roof is tested first, so after the tenth floor the place for 11 shows the roof and not the
// picture of the floor to fight next. With 3 cleared, floor 4 gets the second picture and the
// others the first.
const char* framePicture(int floor, int cleared) {
    if (floor > AresPagodaTotalLayer) return "UI/ui_pagoda_top.png";
    return floor == cleared + 1 ? "UI/ui_pagoda_layer2.png" : "UI/ui_pagoda_layer1.png";
}

// Draws one floor's number and rewards into its row, in three depths: frames at the back, icons
// above them, numbers in front. A floor the server has not listed shows 0 coin, 0 potential and no
// chest.
void showLayerRewards(const Row& row, int floor) {
    const Row frames = row.at(10), icons = row.at(15), numbers = row.at(20);
    const PagodaRewards rewards = getAresPagodaLayerRewards(floor);
    frames.picture("map_ui_ppve_FRAME_PAGODA_LAYER1_FRAME");
    frames.picture("map_ui_ppve_FRAME_PAGODA_LAYER1_NUMBER_FRAME");
    numbers.label("map_ui_ppve_FRAME_PAGODA_LAYER1_NUMBER", std::to_string(floor), {.size = 18});
    if (!rewards.items.empty()) {
        // A floor may give several items, but there is one chest, so the first item stands for
        // them.
        const ItemPair item = rewards.items.front();
        frames.picture("map_ui_ppve_FRAME_PAGODA_LAYER1_CHEST_FRAME");
        icons.item(numbered("floorReward", floor), "map_ui_ppve_FRAME_PAGODA_LAYER1_CHEST", item,
                   {showTipWithDetails, ItemCount::never});
        numbers.label("map_ui_ppve_FRAME_PAGODA_LAYER1_CHEST_NUMBER", std::to_string(item.count), {.size = 18});
    }
    icons.picture("map_ui_ppve_FRAME_PAGODA_LAYER1_DIAMOND_ICON");  // it stands for coin
    icons.label("map_ui_ppve_FRAME_PAGODA_LAYER1_DIAMOND_TEXT", std::to_string(rewards.coin));
    icons.picture("map_ui_ppve_FRAME_PAGODA_LAYER1_POTENTIAL_ICON");
    icons.label("map_ui_ppve_FRAME_PAGODA_LAYER1_POTENTIAL_TEXT", std::to_string(rewards.potential));
}

class AresPagodaLayer : public Screen {
public:
    static const ScreenStyle style;

    // Reads the opponent from the data center, so setAresPagodaOpponet has to run before this is
    // called.
    void showOpponetInfo() {
        const AresPagodaOpponet& opponent = getAresPagodaOpponet();
        label("player2Name").setString(opponent.name);
        label("player2Fight").setString(localized("M_PAGODA_FIGHT_NUMBER", opponent.fight));
        showHeroModel(nodeOf("player2Pic"), opponent.occupationType, opponent.weapon_id);
    }

    // Replaces the conditions but keeps the slots already marked as met, so a mark that arrives
    // ahead of the list still shows once the list is drawn.
    void setConditions(std::vector<AssistCondition> conditions) {
        needFairy_ = std::move(conditions);
        drawAssistFairy();
    }

    // The number is used directly as the slot, counted from 1. Marking the same one twice does no
    // harm, since the slots are a set.
    void markMet(int conditionNo) {
        metSlots_.insert(conditionNo);  // the server lists the conditions by their numbers
        drawAssistFairy();
    }

private:
    void InitLayer() override {
        bindButtons();
        onEvent(GM_ATTR_MARS_TOWER_CURRENT_HP, [this] { showCurrentHP(); });
        onEvent(GM_ATTR_MARS_TOWER_BUY_BLOOD, [this] { showBuyHpCost(*this); });
        onEvent(GM_ATTR_MARS_TOWER_RESET_TIMES, [this] { showResetLayerCost(); });
        onEvent(GM_ATTR_MARS_TOWER_NUM, [this] { showCurrentLayerInfo(); });
        showPictureFile(picture("frameResetBG"), "UI/ui_pagoda_background.png");
        // Must run before showCurrentLayerInfo, which indexes `floors_`. Places 1 to 4 take the
        // nodes 4, 3, 2, 1, so index 0 is the lowest floor shown although the nodes count from the
        // top.
        for (int place = 1; place <= kShownFloors; ++place)
            floors_.emplace_back(nodeOf(numbered("layerInfo", kBaseFrame - place)), kPpveSheet,
                                 "map_ui_ppve_FRAME_PAGODA_LAYER1");
        showUserInfo();
        showBuyHpCost(*this);
        showCurrentLayerInfo();
        showResetLayerCost();
        showBigReward();
        // Sent last, when the buttons, events and first drawing are in place for the answers.
        sendCSMarsTowerReq();
        SendCSMTAFFairyInfoReq();
    }

    // Whether refills and resets are left is the server's to say.
    void bindButtons() {
        onTap("closeBt", [this] { closeWithClick(); });
        onClick("detailBt", [] { showUILayerByTag(UITagTable::AresPagodaExplanationLayer, true); });
        onClick("startBt", fightNextFloor);
        onClick("resetBt", [] { sendCSMarsTowerParameterReq(kPagodaResetExchange); });
        onClick("buyHPbt", [] {
            // Read at the tap, so that the exchange asked for is that of the refill now due. At
            // the top there is no fight left to refill for, and the tap does nothing.
            const UserInfo hero = UserData::GetUserInfo();
            if (hasFloorsLeft(hero)) sendCSMarsTowerParameterReq(nextRefillExchange(hero));
        });
        for (int slot = 1; slot <= kAssistSlots; ++slot)
            onTap(numbered("fairyBt", slot), [this, slot] { tapSlot(slot); });
    }

    void showUserInfo() {
        const UserInfo hero = UserData::GetUserInfo();
        label("player1Name").setString(hero.szName);
        label("player1Fight").setString(localized("M_PAGODA_FIGHT_NUMBER", hero.m_aresPagodaEffectiveness));
        showHeroModel(nodeOf("player1Pic"), hero.type, ItemManager::Get()->getHeroWeaponId());
        showCurrentHP();
    }

    void showCurrentHP() {
        const UserInfo hero = UserData::GetUserInfo();
        const bool isAlive = hero.m_aresPagodaCurrentHP > 0 && hero.m_aresPagodaTotalHP > 0;
        // With 3 of 1000 HP the rounded percentage is 0 and the label shows 1%. The bar below gets
        // the real numbers, so just the label is raised.
        const int percent = std::max(towerHPPercent(hero), isAlive ? 1 : 0);  // 0% would look like a fallen hero
        showTowerHPBar(*this);
        label("currentHPLabel").setString(std::to_string(percent) + "%");
    }

    // While floors are left it names the next one: with 3 cleared, the name numbered 4. After the
    // tenth the name is emptied and the finishing picture takes the place of the second label.
    void showCurrentLayerInfo() {
        const UserInfo hero = UserData::GetUserInfo();
        const bool isClimbing = hasFloorsLeft(hero);
        // The clamp keeps a progress outside 0 to 10 from shifting the column to floors that do
        // not exist.
        showColumn(std::clamp(hero.m_aresPagodaCurrentLayer, 0, AresPagodaTotalLayer));
        label("currentLayerLabel1")
            .setString(isClimbing ? GetLuaLocalization(numbered("INSTANCE_PAGODA_NAME_", nextFloor(hero))) : "");
        setVisible("currentLayerLabel2", isClimbing);
        setVisible("finishAllLayerPic", !isClimbing);
        if (!isClimbing) showPictureFile(picture("finishAllLayerPic"), "UI/ui_pagoda_over.png");
    }

    // The floors ahead, from the bottom up. Near the top the column stands still, with the roof over the last three.
    void showColumn(int cleared) {
        // With 10 floors and 4 shown, the lowest is min(cleared, 7) + 1. After 3 cleared floors
        // the column shows 4 to 7; from 7 on it stays at 8, 9, 10 and the roof at 11, and just the
        // marked floor moves up.
        const int lowest = std::min(cleared, AresPagodaTotalLayer - kShownFloors + 1) + 1;
        // The base shows the foot of the tower before the first floor is cleared, and an ordinary
        // floor after that.
        showPictureFile(picture(numbered("layerFrame", kBaseFrame)),
                        cleared == 0 ? "UI/ui_pagoda_under.png" : "UI/ui_pagoda_layer1.png");
        for (int above = 0; above < kShownFloors; ++above) {
            const int floor = lowest + above;
            // The frames count from the top and `above` from the bottom: 0 goes to frame 4 and 3
            // to frame 1.
            showPictureFile(picture(numbered("layerFrame", kShownFloors - above)), framePicture(floor, cleared));
            // Cleared for the roof too, otherwise the rewards of the floor drawn there earlier
            // would remain on it.
            floors_[above].clear();
            if (floor <= AresPagodaTotalLayer) showLayerRewards(floors_[above], floor);
        }
    }

    // The number of resets depends on the hero's VIP level: 3 allowed and 1 used leave 2, and the
    // count shown never drops below 0. Without a VIP row or a value in that column the label keeps
    // its text. Unlike refills, resets use one fixed exchange.
    void showResetLayerCost() {
        const UserInfo hero = UserData::GetUserInfo();
        if (const Table::Row vip = Vip[hero.m_vip]; vip && vip.find("pata_chongzhi")) {
            const int64_t left = std::max<int64_t>(0, minus(vip.number("pata_chongzhi"), hero.m_aresPagodaResetTime));
            label("resetNumberLabel").setString(localized("M_PAGODA_RESET_NUMBER_1", left));
        }
        showDiamondPrice(label("resetCostNumberLabel"), kPagodaResetExchange);
    }

    // Runs just at opening, so the final reward must already be stored by then. Without one the
    // caption is hidden and nothing else is drawn.
    void showBigReward() {
        const auto reward = getAresPagodaFinishReward();
        setVisible("bigRewardLabel1", reward.has_value());
        if (!reward) return;
        label("bigRewardNum").setString(std::to_string(reward->count));
        showItem(button("bigRewardBt"), *reward, {showTipWithDetails, ItemCount::never});
    }

    // Redraws the slots for which there is a condition and leaves the rest alone. A companion
    // still wanted is grey with a plus on it; once the condition is met, the icon has its colours
    // and the plus goes.
    void drawAssistFairy() {
        for (int slot = 1; slot <= kAssistSlots && slot <= std::ssize(needFairy_); ++slot) {
            const bool isMet = metSlots_.contains(slot);
            Sprite* icon = fairyIcon(needFairy_[slot - 1].fairy_id);
            button(numbered("fairyBt", slot)).setIconSprite(icon && !isMet ? graylightWithCCSprite(icon) : icon);
            if (icon) setVisible(numbered("plus", slot), !isMet);
        }
    }

    void tapSlot(int slot) {
        // Slots count from 1 and the vector from 0. A slot beyond the conditions, or a tap before
        // they arrive, does nothing.
        if (slot <= std::ssize(needFairy_)) askAboutAssist(needFairy_[slot - 1]);
    }

    std::vector<Row> floors_;  // from the bottom
    std::vector<AssistCondition> needFairy_;
    std::set<int> metSlots_;  // every opening begins with none
};

const ScreenStyle AresPagodaLayer::style{.tag = UITagTable::AresPagodaLayer,
                                         .file = "AresPagodaLayer",
                                         .layout = "AresPagodaLayout",
                                         .zOrder = 10,
                                         .onStack = true};

// The click sounds here, so it is heard whichever way the tag is used to open the tower.
const Route route{UITagTable::AresPagodaLayer, [] {
                      playSound(SOUND_CLICK);
                      openScreen<AresPagodaLayer>();
                  }};
}  // namespace

// With the tower closed nothing is lost: the opponent stays in the data center.
void showOpponetInfo() {
    if (auto tower = findScreen<AresPagodaLayer>()) tower->showOpponetInfo();
}

// The conditions are held by the screen alone, so those that arrive while it is closed are
// dropped. The screen asks for them anew at each opening.
void setAssistConditions(std::vector<AssistCondition> conditions) {
    if (auto tower = findScreen<AresPagodaLayer>()) tower->setConditions(std::move(conditions));
}

void markAssistConditionMet(int conditionNo) {
    if (auto tower = findScreen<AresPagodaLayer>()) tower->markMet(conditionNo);
}
