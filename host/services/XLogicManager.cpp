#include "host/services/XLogicManager.h"

#include <utility>

#include "host/engine/Node.h"
#include "host/services/Dialogs.h"
#include "runtime/Log.h"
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

void XLogicManager::notifyShowNextAppearUI() {
    hostLog("notifyShowNextAppearUI");
    nextAppear_ = true;
}

bool XLogicManager::takeNextAppearUI() { return std::exchange(nextAppear_, false); }
bool XLogicManager::takeBackToLogin() { return std::exchange(backToLogin_, false); }
