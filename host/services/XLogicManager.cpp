/*
 * Carries out or notes what the logic asks about the flow of the game. Going back to login and
 * closing an automatic screen only set a flag, which the matching take method later reads and
 * clears. Leaving a battle is put off through the scheduler, and the request for attributes goes
 * out through the network manager.
 */
#include "host/services/XLogicManager.h"

#include <utility>

#include "host/engine/Node.h"
#include "host/engine/Scheduler.h"
#include "host/services/Dialogs.h"
#include "host/services/LevelManager.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/Transport.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

XLogicManager* XLogicManager::sharedManager() {
    static RunState<XLogicManager> manager;
    return &manager.get();
}

void XLogicManager::enterLoginScene() {
    Dialog::closeAll();
    Scene* scene = Scene::create();
    Display::runScene(scene);
    Node* zone = Node::create();
    scene->addChild(zone, 0, E_SELECT_ZONE);
    zone->addChild(Sprite::createFromFile("UI/frontCover.png"), 0, E_FRONT_COVER);
}

void XLogicManager::fromGameBackToLogin() {
    hostLog("fromGameBackToLogin");
    backToLogin_ = true;
}

void XLogicManager::qorPromotion() { hostLog("qorPromotion"); }

void XLogicManager::LeaveBattle() {
    logCall("LeaveBattle");
    const MainMenuLayer* menu = MainMenuLayer::getMainMenuLayer();
    if (!menu) return;
    // The list of screens is made now, but they are removed in a scheduled task, after the caller
    // has returned. The references are weak, so a screen that goes in between is skipped.
    Scheduler::scheduleOnce(
        [this, screens = menu->battleScreens()] {
            bridge::call("unRegisterBattleHandlers");
            for (const Weak<Layer>& screen : screens)
                if (screen) screen->removeFromParent();
            LevelManager::sShareInstance()->enter(nullptr, {});
            // Cleared last: if it was set, the battle HUD's ticks stay idle until the screens are
            // gone and the level is entered.
            battleFinished_ = false;
        },
        0);
}

void XLogicManager::reqPlayerAttributes(int attributeKey) {
    OnlineNetworkManager::sShareInstance()->send("CSAttributesReq", {{"keys", std::vector{attributeKey}}});
}

void XLogicManager::setHasStarReward(bool waiting) { logCall("setHasStarReward", waiting); }

void XLogicManager::notifyShowNextAppearUI() {
    hostLog("notifyShowNextAppearUI");
    nextAppear_ = true;
}

// Reading clears the flag, so several notices before one question count as one.
bool XLogicManager::takeNextAppearUI() { return std::exchange(nextAppear_, false); }
bool XLogicManager::takeBackToLogin() { return std::exchange(backToLogin_, false); }
