// The player logs in. What is typed goes to the host's account service as it stands, and nowhere else.
#include "Script/Login/loginInterface.h"
#include "host/services/LoginManager.h"
#include "host/services/XLogicManager.h"
#include "runtime/bridge/Bridge.h"

namespace {
class LoginLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("registerBt", [this] {
            layer()->setVisible(false);
            enterRigisterLayer();
        });
        onTap("loginBt", [this] { logIn(); });
        if (XLogicManager::sharedManager()->getAutoLogin()) logInAsLastTime();
    }

    void logIn() {
        if (!has("NameInput") || !has("passwordInput")) return;
        LoginManager::Get()->loginWithUserName(editBox("NameInput").getString(), editBox("passwordInput").getString());
    }

    void logInAsLastTime() {
        layer()->setVisible(false);  // before the attempt: a failure shows it again, however soon it comes
        if (!LoginManager::Get()->doRecentLogin()) enterRigisterLayer();
    }
};

const ScreenStyle LoginLayer::style{.tag = UITagTable::LoginLayer,
                                    .file = "loginUI",
                                    .layout = "loginUILayout",
                                    .zOrder = 1,
                                    .closesOn = ClosesOn::nothing};
}  // namespace

bool enterLoginLayer() {
    if (!enterLoginScreen<LoginLayer>()) return false;
    if (Node* cover = selectZone()->getChildByTag(XLogicManager::E_FRONT_COVER)) cover->setVisible(false);
    return true;
}

BRIDGE_FUNCTION(enterLoginLayer);
