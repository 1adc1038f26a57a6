// The player makes an account. What is typed goes to the host's account service as it stands, and nowhere else.
#include "Script/Login/loginInterface.h"
#include "host/services/LoginManager.h"
#include "runtime/bridge/Bridge.h"

namespace {
// Closing just hides the layer, so enterLoginScreen can show the same screen again instead of
// building another.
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
        // Nothing is sent unless all three boxes exist. The two passwords are not compared here: a
        // refusal for a mismatch has its own code, 4005 in LoginError, which
        // onReceiveRigisterError turns into text.
        if (!has("NameInput") || !has("passwordInput") || !has("confirmInput")) return;
        LoginManager::Get()->registerWithUserName(editBox("NameInput").getString(),
                                                  editBox("passwordInput").getString(),
                                                  editBox("confirmInput").getString());
    }
};

// The zOrder is one above the login screen's 1, so this layer is drawn over it where both are
// visible.
const ScreenStyle RigisterLayer::style{.tag = UITagTable::RigisterLayer,
                                       .file = "registerUI",
                                       .layout = "registerUILayout",
                                       .zOrder = 2,
                                       .closesOn = ClosesOn::nothing};
}  // namespace

bool enterRigisterLayer() { return enterLoginScreen<RigisterLayer>(); }

BRIDGE_FUNCTION(enterRigisterLayer);
