// The bars in battle: the hero's own, and a small panel for each teammate.
#include <algorithm>
#include <map>

#include "Script/Common/Screen.h"
#include "Script/GameConfig/ItemConfigTab.h"
#include "Script/UILayer/LuaPlayerInfo.h"
#include "host/engine/AspriteManager.h"
#include "host/services/GameApi.h"
#include "host/services/LevelManager.h"
#include "host/services/UserData.h"
#include "host/services/XLogicManager.h"
#include "runtime/bridge/Bridge.h"

namespace {
OtherPlayer heroNow() {
    OtherPlayer hero;
    hero.uid = UserData::getUserId();
    hero.type = UserData::GetUserType();
    hero.name = UserData::getUserName();
    hero.currentHp = UserData::getHeroHp();
    hero.totalHp = UserData::getHeroTotalHp();
    hero.currentRagePoint = UserData::getRagePoint();
    hero.totalRagePoint = UserData::getTotalRagePoint();
    hero.secCurrentRagePoint = UserData::getSecRagePoint();
    hero.secTotalRagePoint = UserData::getSecTotalRagePoint();
    return hero;
}

void follow(LuaPlayerInfo& fighter, const OtherPlayer& now) {
    fighter.totalHp = now.totalHp;
    fighter.playHpAni(now.currentHp);
    fighter.playRageAni(now.currentRagePoint);
    fighter.playSecRageAni(now.secCurrentRagePoint);
}

enum class Allies { none, sameSide, everyone };

Allies alliesInThisLevel() {
    const LevelManager& level = *LevelManager::sShareInstance();
    if (level.isCurrentPPVELevel() || level.isCurrentCityDefendLevel() || level.isCurrentGuildInstanceLevel() ||
        level.isCurrentPVPKingOfWarLevel())
        return Allies::everyone;
    const bool duel = level.isCurrentPVPLevel() || level.isCurrentMandPKLevel() || level.isCurrentCommonPKLevel() ||
                      level.isCurrentBestFighterLevel();
    return duel ? Allies::sameSide : Allies::none;
}

// Lives on the host's battle layout.
class BattleHud : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        hero_.setHpBar(bar("hpBar"));
        hero_.rage.setBars(bar("rageBar"), bar("rageBackBar"));
        hero_.secRage.setBars(bar("secRageBar"), bar("secRageBackBar"));
        for (int slot = 1; Container* panel = panelOf(slot); ++slot) panel->setVisible(false);
        every(1, [this] { update(); });
    }

    Node* bar(const std::string& name) { return picture(name).getCurrentNode(); }
    Container* panelOf(int slot) const {  // null beyond the layout's last
        return layout()->FindChildObjectByName<Container>("TeammeatContainer" + std::to_string(slot));
    }

    void update() {
        if (XLogicManager::sharedManager()->getIsBattleFinish()) return;
        follow(hero_, heroNow());
        if (const Allies allies = alliesInThisLevel(); allies != Allies::none)
            updateTeammates(GameApi::getOtherPlayerInfo(), allies);
    }

    void updateTeammates(const std::vector<OtherPlayer>& players, Allies allies) {
        std::erase_if(teammates_, [&](const auto& teammate) {
            const bool left = std::ranges::none_of(
                players, [&](const OtherPlayer& player) { return player.uid.isEqual(teammate.second.id); });
            if (left) panelOf(teammate.first)->setVisible(false);
            return left;
        });
        const int side = UserData::GetUserInfo().battleSide;
        for (const OtherPlayer& player : players) {
            auto known = std::ranges::find_if(
                teammates_, [&](const auto& teammate) { return teammate.second.id.isEqual(player.uid); });
            if (known != teammates_.end())
                follow(known->second, player);
            else if (allies == Allies::everyone || (player.battleSide - side) % 2 == 0)
                showTeammate(player);
        }
    }

    // A newcomer takes the first free panel, or waits until one is free.
    void showTeammate(const OtherPlayer& player) {
        int slot = 1;
        while (teammates_.contains(slot)) ++slot;
        Container* panel = panelOf(slot);
        if (!panel) return;
        panel->setVisible(true);

        const std::string number = std::to_string(slot);
        auto& head = picture("teammeatHead" + number);
        auto& hpBar = picture("teammeatHpBar" + number);
        auto& name = label("teammeatNameLabel" + number);
        const bool isKnown = player.type != 0;  // else the panel stays bare
        head.setVisible(isKnown);
        hpBar.setVisible(isKnown);
        name.setVisible(isKnown);
        LuaPlayerInfo& teammate = teammates_.emplace(slot, player).first->second;
        if (!isKnown) return;
        drawHead(head, player.type);
        teammate.setHpBar(hpBar.getCurrentNode());
        name.setString(player.name);
    }

    // The icon of the class inside a frame.
    static void drawHead(Picture& head, int heroClass) {
        const float scale = RIDUD::UIManager::sharedManager()->getScaleFactor();
        head.getCurrentNode()->removeAllChildren();
        Sprite* frame = uiFrame("map_ui_FRAME_FRAME_HEADSHOTINBATTLE");
        const std::string iconName(getCharacterField(heroClass, "HeadPicture").value_or(""));
        Sprite* icon = AspriteManager::getInstance()->getOneFrame(KICON_BIN, iconName);
        if (frame) frame->setScale(scale * 0.8f, scale * 0.8f);
        if (frame && icon) {
            const float fit = frame->getScaleX() * 0.8f * frame->getContentSize().width / icon->getContentSize().width;
            icon->setScale(fit, fit);
        }
        head.setSprite(frame);
        head.addExtraPic(icon, {0, 0});
        head.getCurrentNode()->setScale(scale * 0.6f, scale * 0.6f);
    }

    LuaPlayerInfo hero_{heroNow()};
    std::map<int, LuaPlayerInfo> teammates_;  // by the number of their panel, from 1
};

const ScreenStyle BattleHud::style{.layout = "BattleUI"};

void initLayer() {
    if (!findScreen<BattleHud>()) attachToLayout<BattleHud>();
}

void unRegisterBattleHandlers() {
    if (auto hud = findScreen<BattleHud>()) hud->destroy();
}
}  // namespace

BRIDGE_FUNCTION(initLayer);
BRIDGE_FUNCTION(unRegisterBattleHandlers);
BRIDGE_FUNCTION_AS("showTeammeatsInfo", [] {});
