/*
 * Builds the cover layer that a login screen stands in and answers refusals by the account
 * service. Each layer hangs under the select-zone node with the tag from its style, and the error
 * handlers use that tag to show or hide it later. Both handlers look up the player's text in
 * LoginError; the login one also switches back to the login screen.
 */
#include "Script/Login/loginInterface.h"

#include <algorithm>

#include "Script/Login/loginError.h"
#include "host/services/GameApi.h"
#include "host/services/XLogicManager.h"
#include "runtime/bridge/Bridge.h"

Node* selectZone() {
    Scene* scene = Display::getRunningScene();
    return scene ? scene->getChildByTag(XLogicManager::E_SELECT_ZONE) : nullptr;
}

Layer* addCoverLayer(Node* zone, const ScreenStyle& style) {
    Layer* layer = Layer::create();
    zone->addChild(layer, style.zOrder, style.tag);
    if (Sprite* cover = Sprite::createFromFile("UI/frontCover.png")) {
        const Size size = cover->getContentSize(), visible = Display::getVisibleSize();
        const Point origin = Display::getVisibleOrigin();
        // The larger ratio wins, so no edge stays bare: a 960 by 640 picture on a 1136 by 640
        // screen is scaled by about 1.18 and runs over in height.
        const float scale = std::max(visible.width / size.width, visible.height / size.height);
        cover->setScale(scale, scale);
        cover->setPosition({origin.x + visible.width / 2, origin.y + visible.height / 2});
        layer->addChild(cover);
    }
    return layer;
}

namespace {
void showReason(const Value& code) {
    // A value that is no number counts as 0, which has no entry, so nothing is shown.
    if (auto text = LoginError.find(code.as<int>().value_or(0)); text != LoginError.end()) ShowMessage(text->second);
}

void setVisible(int screen, bool visible) {
    Node* zone = selectZone();
    if (Node* layer = zone ? zone->getChildByTag(screen) : nullptr) layer->setVisible(visible);
}

// An automatic login has hidden the login screen: whatever failed, the player needs it now.
bool onReceiveLoginError(const Value& code) {
    showReason(code);
    setVisible(UITagTable::LoginLayer, true);
    setVisible(UITagTable::RigisterLayer, false);
    return true;
}

bool onReceiveRigisterError(const Value& code) {
    showReason(code);
    return true;
}
}  // namespace

BRIDGE_FUNCTION(onReceiveLoginError);
BRIDGE_FUNCTION(onReceiveRigisterError);

MODULE("Script/Login/loginInterface") {}  // its functions are there from the start
