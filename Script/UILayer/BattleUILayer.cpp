// The bars in battle: the hero's own, and a small panel for each teammate.
#include <algorithm>
#include <map>
#include <utility>

#include "Script/Common/Drawing.h"
#include "Script/Common/Screen.h"
#include "Script/GameConfig/ItemConfigTab.h"
#include "Script/UILayer/LuaPlayerInfo.h"
#include "host/engine/Scheduler.h"
#include "host/services/GameApi.h"
#include "host/services/LevelManager.h"
#include "host/services/UserData.h"
#include "host/services/XLogicManager.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
// Puts the player's own hero into the form in which teammates arrive, so that LuaPlayerInfo serves
// both.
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

void followHero(LuaPlayerInfo& hero, const OtherPlayer& now) {
    // The maximum goes in before the animation starts, so that playHpAni already finds the current
    // one.
    hero.totalHp = now.totalHp;
    hero.playHpAni(now.currentHp);
    hero.playRageAni(now.currentRagePoint);  // changed or not: it shows the gauge once its elf is there
    hero.playSecRageAni(now.secCurrentRagePoint);
}

// A teammate keeps the maximum that he came with.
void followTeammate(LuaPlayerInfo& teammate, const OtherPlayer& now) {
    teammate.playHpAni(now.currentHp);
    // Unlike health, rage is passed on only when its points differ from those held, so an
    // unchanged gauge is not started again.
    if (now.currentRagePoint != teammate.rage.points) teammate.playRageAni(now.currentRagePoint);
    if (now.secCurrentRagePoint != teammate.secRage.points) teammate.playSecRageAni(now.secCurrentRagePoint);
}

enum class Allies { none, sameSide, everyone };

// Decides whose panels may appear. The cooperative group is tested first and wins if a level
// answers to both; a level in neither group shows no teammates.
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

    void update() {
        followHero(hero_, heroNow());
        // Where there are no allies, the player list is not even fetched and the teammate panels
        // stay as they are.
        if (const Allies allies = alliesInThisLevel(); allies != Allies::none)
            updateTeammates(GameApi::getOtherPlayerInfo(), allies);
    }

private:
    void InitLayer() override {
        hero_.setHpBar(bar("hpBar"));
        hero_.rage.setBars(bar("rageBar"), bar("rageBackBar"));
        hero_.secRage.setBars(bar("secRageBar"), bar("secRageBackBar"));
        // Panels are counted from 1 up to the first number the layout lacks, so their numbering
        // must have no gaps. Each stays hidden until showTeammate takes it.
        for (int slot = 1; has(panelOf(slot)); ++slot) setVisible(panelOf(slot), false);
    }

    Node* bar(const std::string& name) { return picture(name).getCurrentNode(); }
    static std::string panelOf(int slot) { return numbered("TeammeatContainer", slot); }

    // Brings the panels in line with the current players, matched by uid. Those who left go first,
    // so that a newcomer can take a freed panel in the same call. A player who already has a panel
    // is only updated; his side is not tested again.
    void updateTeammates(const std::vector<OtherPlayer>& players, Allies allies) {
        std::erase_if(teammates_, [&](const auto& teammate) {
            const bool left = std::ranges::none_of(
                players, [&](const OtherPlayer& player) { return player.uid.isEqual(teammate.second.id); });
            if (left) setVisible(panelOf(teammate.first), false);
            return left;
        });
        const int side = UserData::GetUserInfo().battleSide;
        // Sides match when they differ by an even number: 1 and 3 give 2 % 2 = 0, while 2 and 1
        // give 1. A negative difference may leave -1, which is why the test is against 0 and not
        // 1.
        for (const OtherPlayer& player : players) {
            auto known = std::ranges::find_if(
                teammates_, [&](const auto& teammate) { return teammate.second.id.isEqual(player.uid); });
            if (known != teammates_.end())
                followTeammate(known->second, player);
            else if (allies == Allies::everyone || (player.battleSide - side) % 2 == 0)
                showTeammate(player);
        }
    }

    // A newcomer takes the first free panel, or waits until one is free.
    void showTeammate(const OtherPlayer& player) {
        // Takes the lowest free number: with 1 and 3 in use it is 2. When the layout has no such
        // panel, nothing is recorded, so the player counts as new again at the next update.
        int slot = 1;
        while (teammates_.contains(slot)) ++slot;
        if (!has(panelOf(slot))) return;
        setVisible(panelOf(slot), true);

        auto& head = picture(numbered("teammeatHead", slot));
        auto& hpBar = picture(numbered("teammeatHpBar", slot));
        auto& name = label(numbered("teammeatNameLabel", slot));
        const bool isKnown = player.type != 0;  // else the panel stays bare
        head.setVisible(isKnown);
        hpBar.setVisible(isKnown);
        name.setVisible(isKnown);
        // Recorded before the return below, so that a player with a bare panel also holds his
        // number and nobody else is given it.
        LuaPlayerInfo& teammate = teammates_.emplace(slot, player).first->second;
        if (!isKnown) return;
        drawHead(head, player.type);
        teammate.setHpBar(hpBar.getCurrentNode());
        name.setString(player.name);
    }

    // The icon of the class inside a frame.
    static void drawHead(Picture& head, int heroClass) {
        const float scale = uiScale();
        head.getCurrentNode()->removeAllChildren();
        Sprite* frame = scaled(frameIfAny(KUI_BIN, "map_ui_FRAME_FRAME_HEADSHOTINBATTLE"), scale * 0.8f);
        const std::string iconName(getCharacterField(heroClass, "HeadPicture").value_or(""));
        Sprite* icon = frameIfAny(KICON_BIN, iconName);
        if (frame && icon) {
            // Makes the icon 0.8 of the frame's scaled width, keeping its proportions. Frame 100
            // wide at scale 0.8, icon 128 wide: 0.8 * 0.8 * 100 / 128 = 0.5, so the icon measures
            // 64 against the frame's 80.
            const float fit = frame->getScaleX() * 0.8f * frame->getContentSize().width / icon->getContentSize().width;
            icon->setScale(fit, fit);
        }
        head.setSprite(frame);
        head.addExtraPic(icon, {0, 0});
        head.getCurrentNode()->setScale(scale * 0.6f, scale * 0.6f);
    }

    // Starts from a snapshot taken when the screen is constructed; the bars are joined to it only
    // in InitLayer.
    LuaPlayerInfo hero_{heroNow()};
    std::map<int, LuaPlayerInfo> teammates_;  // by the number of their panel, from 1
};

const ScreenStyle BattleHud::style{.layout = "BattleUI"};

// Runs from the host's start to its stop, with or without the layout: the host may build that later.
RunState<Handle> battleLayerUpdateFun;

// May be called as often as needed: it does nothing while the screen exists or the host's layout
// is still absent.
void attachHud() {
    if (!findScreen<BattleHud>() && Controls::of(BattleHud::style.layout).layout()) attachToLayout<BattleHud>();
}

// After the battle is finished the timer still runs, but the bars keep their last state. Before
// that, each tick tries to attach again, which picks up a layout built late, and looks the screen
// up afresh instead of keeping a pointer to it.
void tick(float) {
    if (XLogicManager::sharedManager()->getIsBattleFinish()) return;
    attachHud();
    if (auto bars = findScreen<BattleHud>()) bars->update();
}

// A handle other than zero means that the timer runs, so a repeated call starts no second one.
// Attaching at once spares the first wait when the layout is already there.
void initLayer() {
    if (*battleLayerUpdateFun) return;
    attachHud();
    *battleLayerUpdateFun = Scheduler::schedule(tick, 1);
}

void unRegisterBattleHandlers() {
    // The handle is set back to zero in the same step, so that a later initLayer can start the
    // timer again.
    Scheduler::unschedule(std::exchange(*battleLayerUpdateFun, 0));
    closeScreen<BattleHud>();
}
}  // namespace

BRIDGE_FUNCTION(initLayer);
BRIDGE_FUNCTION(unRegisterBattleHandlers);
// Does nothing when called: the teammates' panels are filled by update() from the timer.
BRIDGE_FUNCTION_AS("showTeammeatsInfo", [] {});
