// The client's side of the screens: opening and finding them, using their controls, and telling what they show.
#include "Script/Common/Screen.h"
#include "Script/GameConfig/HeroTables.h"
#include "Script/UILayerRouter.h"
#include "client/Client.h"
#include "client/Finger.h"
#include "client/ScreenTree.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/UserData.h"

namespace {
// Some tags have no layer of their own: the router opens a screen for them that stands under another one.
std::string screenBehind(const std::string& name) {
    if (name == "dailyRewardPVAIPanel") return "DailyRewardPvaiLayer";
    if (name == "lotteryFairyUI") return "lotteryUI";
    if (name == "SkillLayer") return isAdvancedClass(UserData::GetUserType()) ? "SkillUpgradeLayer" : "SkillEquipLayer";
    return name;
}
}  // namespace

void Client::open(const std::string& screen) {
    auto tag = UITagTable::find(screen);
    if (!tag) throw ClientError("no screen is named " + screen);
    auto* menu = MainMenuLayer::getMainMenuLayer();
    if (!menu) throw ClientError("there is no main scene, log in first");
    if (!isRouted(*tag)) ScreenKeeper::openByTag(*tag);  // the feature that leads to it does so
    const bool opened = menu->showUILayerByTag(*tag, true) || isOpen(screen);
    settle();
    if (!opened) throw ClientError(screen + " did not open");
}

Layer* Client::layerOf(const std::string& name) const {
    const std::string screen = screenBehind(name);
    if (const auto open = ScreenKeeper::find(screen)) {
        // One that is attached to a layout has its own layer inside that; the host knows only the one around it.
        Layer* own = open->layer();
        Node* layout = open->layout() ? open->layout()->getCurrentNode() : nullptr;
        return own && layout && own->getParent() == layout ? dynamic_cast<Layer*>(layout->getParent()) : own;
    }
    auto* menu = MainMenuLayer::getMainMenuLayer();
    auto tag = UITagTable::find(screen);
    return menu && tag ? menu->findUILayerByTag(*tag) : nullptr;
}

Layer& Client::openLayerOf(const std::string& screen) const {
    if (Layer* layer = layerOf(screen)) return *layer;
    throw ClientError(screen + " is not open");
}

bool Client::isOpen(const std::string& screen) const { return layerOf(screen) != nullptr; }

void Client::hostRemoves(const std::string& screen) {
    openLayerOf(screen).removeFromParent();
    settle();
}

void Client::tap(const std::string& control) {
    finger::tap(control);
    settle();
}

void Client::touch(Point point) {
    finger::touch(point);
    settle();
}

void Client::type(const std::string& control, const std::string& text) { finger::type(control, text); }

void Client::drag(const std::string& from, const std::string& to) {
    finger::drag(from, to);
    settle();
}

void Client::swipe(const std::string& control, const std::string& place) {
    finger::swipe(control, place);
    settle();
}

std::string Client::show() const { return describeScreens(); }
std::string Client::show(const std::string& control) const { return describeControl(control); }
bool Client::sees(const std::string& control) const { return isSeen(control); }
std::string Client::textOf(const std::string& control) const { return findSeen(control).describe(); }
std::vector<std::string> Client::textsIn(const std::string& control) const { return ::textsIn(control); }
Color3 Client::colorOf(const std::string& label) const { return colorOfLabel(label); }
