// The player makes an account. What is typed goes to the host's account service as it stands, and nowhere else.
#include "Script/Login/loginInterface.h"
#include "host/services/LoginManager.h"
#include "runtime/bridge/Bridge.h"

namespace {
class RigisterLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("confirmBt", [this] { makeAccount(); });
        onTap("closeBt", [this] {
            layer()->setVisible(false);
            enterLoginLayer();
        });
    }

    void makeAccount() {
        auto* name = layout()->FindChildObjectByName<EditBox>("NameInput");
        auto* password = layout()->FindChildObjectByName<EditBox>("passwordInput");
        auto* confirmation = layout()->FindChildObjectByName<EditBox>("confirmInput");
        if (name && password && confirmation)
            LoginManager::Get()->registerWithUserName(name->getString(), password->getString(),
                                                      confirmation->getString());
    }
};

const ScreenStyle RigisterLayer::style{.tag = UITagTable::RigisterLayer,
                                       .file = "registerUI",
                                       .layout = "registerUILayout",
                                       .zOrder = 2,
                                       .closesOn = ClosesOn::nothing};
}  // namespace

bool enterRigisterLayer() { return enterLoginScreen<RigisterLayer>(); }

BRIDGE_FUNCTION(enterRigisterLayer);
