/*
 * Runs the group buttons of the HUD and the menus of icons that open beside them. A tap filters
 * the group's items to those that may be shown: none gives a message, one opens its feature
 * directly, and several open a menu layer that is then filled and placed. While the menu is open,
 * a listener on the main menu layer catches the next touch and closes it. Button icons, visibility
 * and badges are refreshed on entering the mainland and on a level change, and the badges also
 * when a menu closes.
 */
#include "Script/PopUpMenuLayer.h"

#include <algorithm>

#include "Script/Common/Drawing.h"
#include "Script/Common/Modules.h"
#include "Script/Common/Screen.h"
#include "Script/Common/letterCase.h"
#include "Script/CommonDefine.h"
#include "Script/GameConfig/PopUpMenuData.h"
#include "Script/UILayerRouter.h"
#include "host/engine/AspriteManager.h"
#include "host/engine/Scheduler.h"
#include "host/services/Constants.h"
#include "host/services/GameApi.h"
#include "host/services/InstanceManager.h"
#include "host/services/Unlocks.h"
#include "runtime/bridge/Bridge.h"

namespace {
constexpr float kMargin = 5;  // between the icons and around them
constexpr float kFromButton = 10, kFromScreenEdge = 20;
constexpr float kIconScale = 0.85f;

using Items = std::vector<const SubMenuItem*>;

// The pointers lead into group.items and stay valid only as long as the group does.
Items visibleItems(const MenuGroup& group) {
    Items items;
    for (const SubMenuItem& item : group.items)
        if (item.showOrNot()) items.push_back(&item);
    return items;
}

Sprite* iconSprite(const std::string& frame) {
    const bool inSecondSheet = frame.starts_with("map_ui_system_icon2_FRAME");
    return scaled(frameIfAny(inSecondSheet ? kSecondIconSheet : KICON_BIN, frame), kIconScale);
}

// The last word of the icon's name, in small letters: map_ui_system_icon_FRAME_ICON_7DAY is "7day".
std::string tutorialName(const std::string& icon) { return lowerCase(icon.substr(icon.rfind('_') + 1)); }

void closePopUpMenu();

// Not one of the routed screens: the next touch closes it, wherever it falls.
class PopUpMenuLayer : public Screen {
public:
    static const ScreenStyle style;

    // Lays the icons out in one row or column from the lower left corner, sizes the background
    // around them and then places the whole layer. It must run after the screen has opened, since
    // it adds to the layer and layout.
    void fill(const MenuGroup& group, const Items& items, const Button& button) {
        const bool horizontal = group.menu == MenuGroup::above || group.menu == MenuGroup::below;
        SheetFrame background = AspriteManager::getInstance()->getOneFrameAndPosition(
            KUI_BIN, horizontal ? "map_ui_FRAME_BUTTON_FRAME_X" : "map_ui_FRAME_BUTTON_FRAME_Y");
        layer()->addChild(background.sprite, -1);

        Size size;
        for (const SubMenuItem* item : items) {
            // Each icon starts one margin past the end of the previous one. With icons of 40 by 40
            // in a row, the corners are {5, 5} and {50, 5}, the size grows from {45, 45} to {90,
            // 45}, and the closing margin makes it {95, 50}.
            const Point corner =
                horizontal ? Point{size.width + kMargin, kMargin} : Point{kMargin, size.height + kMargin};
            const Size icon = addIcon(*item, corner);
            // The side across the row or column comes from the last icon alone. That is enough
            // because addIcon measures the same frame each time.
            size = {corner.x + icon.width, corner.y + icon.height};
        }
        size = {size.width + kMargin, size.height + kMargin};
        if (background.sprite) {
            background.sprite->setAnchor({0, 0});
            // Stretches the background to the computed size: a frame 50 wide behind a menu 95 wide
            // is scaled by 1.9. The anchor at {0, 0} lets it grow from the corner where the icons
            // start.
            background.sprite->setScale(size.width / background.size.width, size.height / background.size.height);
        }

        const float scale = uiScale();
        layer()->setScale(scale, scale);
        // The position is worked out with the menu's size after scaling, because the layer itself
        // has just been scaled.
        layer()->setPosition(placeBeside(button, group.menu, {size.width * scale, size.height * scale}, scale));
    }

private:
    // Keeps the touch that closes the menu from everything behind the icons. It stays for a moment longer than the
    // menu, so that the same touch doesn't open it again.
    void InitLayer() override {
        Layer* listener = Layer::create();
        listener->setTouchHandler(-130, true, [](Point) {
            closePopUpMenu();
            return true;
        });
        GetMainMenuLayerNode()->addChild(listener, 0, UITagTable::PopUpMenuListenerLayer);
        // The listener belongs to the main menu layer and not to this screen, so it has to be
        // removed explicitly. The weak reference covers the case that it's gone before the delay
        // ends.
        atEnd([listener = Weak<Layer>(listener)] {
            Scheduler::scheduleOnce(
                [listener] {
                    if (listener) listener->removeFromParent();
                },
                0.1f);
        });
    }

    Size addIcon(const SubMenuItem& item, Point corner) {
        SheetFrame pressed =
            AspriteManager::getInstance()->getOneFrameAndPosition(KUI_BIN, "map_ui_FRAME_BUTTON_FRAME_ICON_CHOOSE");
        auto* icon = IconButton::create(frameIfAny(KUI_BIN, "map_ui_FRAME_BUTTON_FRAME_ICON_FLOOR"),
                                        iconSprite(item.iconTexture), pressed.sprite);
        // The tap handler reports the same derived name to the tutorial, so the two uses must stay
        // in step.
        icon->SetButtonName(tutorialName(item.iconTexture));
        icon->getMenuItem()->setTag(item.tag);
        if (item.showTipOrNot()) icon->showTipIcon({1, 0});
        // The captured reference leads to the item in the group and not into the local list of
        // pointers, which is gone by the time of a tap.
        onTap(*icon, [&item] {
            TutorialsManager::Get()->HandleOneEvent(tutorialName(item.iconTexture), 1);
            playSound(SOUND_EFFECT_CLICK);
            showUILayerByTag(item.tag, true);
            closePopUpMenu();
        });
        layout()->getCurrentNode()->addChild(icon->getCurrentNode());
        // The node is placed by its middle: a corner at 5 and a frame 40 wide put it at 25.
        icon->getCurrentNode()->setPosition({corner.x + pressed.size.width / 2, corner.y + pressed.size.height / 2});
        return pressed.size;
    }

    // Gives the lower left corner of the menu. For a button 60 high at {100, 50} and scale 1,
    // besideY is 30 + 10 = 40, so a menu 95 wide above it starts at {52.5, 90}.
    static Point placeBeside(const Button& button, MenuGroup::Place place, Size menu, float scale) {
        const Point at = button.getWorldPosition();
        const float gap = kFromButton * scale;
        const float besideX = button.getButtonSize().width * scale / 2 + gap;
        const float besideY = button.getButtonSize().height * scale / 2 + gap;
        const float screen = Display::getVisibleSize().width;
        // Used for a menu above its button. At x 900 on a screen 960 wide, a menu 200 wide would
        // reach 1000, so it's moved to start at 960 - 200 - 20 = 740.
        const bool leavesScreen = at.x + menu.width / 2 > screen;
        switch (place) {
            case MenuGroup::above:
                return {leavesScreen ? screen - menu.width - kFromScreenEdge : at.x - menu.width / 2, at.y + besideY};
            case MenuGroup::below:
                return {at.x - menu.width / 2, at.y - besideY - menu.height};
            case MenuGroup::right:
                return {at.x + besideX, at.y - menu.height / 2};
            case MenuGroup::left:
                return {at.x - besideX - menu.width, at.y - menu.height / 2};
            // The lower edge lies level with the middle of the button, so more icons extend the
            // menu upwards only.
            case MenuGroup::leftGrowingUp:
                return {at.x - besideX - menu.width, at.y};
        }
        return {};
    }
};

const ScreenStyle PopUpMenuLayer::style{.tag = UITagTable::PopUpMenuLayer,
                                        .file = "PopUpMenuLayer",
                                        .layout = "PopUpMenuLayer",
                                        .closesOn = ClosesOn::nothing};

template <class Change>
void forEachGroupButton(Change change) {
    // Groups whose button isn't in the current HUD are passed over.
    const Controls controls = hud();
    for (const MenuGroup& group : menuGroups)
        if (controls.has(group.button)) change(group, controls.button(group.button));
}

// A button with a single feature wears its icon. One that was hidden is shown again by the host alone.
void refreshButtonShowOrNot() {
    forEachGroupButton([](const MenuGroup& group, Button& button) {
        const Items items = visibleItems(group);
        const bool inArena = std::string_view(group.button) == "pvpMain" && InstanceManager::Get()->isInBestFighter();
        if (items.empty() || inArena) button.setVisible(false);
        // An empty group keeps its old icon. In the arena the icon is still updated although the
        // button is hidden, so it's right when the host shows the button again.
        if (!items.empty())
            button.setIconSprite(iconSprite(items.size() == 1 ? items.front()->iconTexture : group.iconTexture));
    });
}

void refreshBtnShowTipOrNot() {
    forEachGroupButton([](const MenuGroup& group, Button& button) {
        if (!group.hasBadge) return;
        const bool waits = std::ranges::any_of(group.items, [](auto& item) { return item.showTipOrNot(); });
        setMark(button, button.isVisible() && waits);
    });
}

// Without an open menu this does nothing, so the icon's handler and the listener may both call it.
// After a tap on an icon the feature has already been opened, and the badges are read in the state
// that it left.
void closePopUpMenu() {
    auto menu = findScreen<PopUpMenuLayer>();
    if (!menu) return;
    menu->destroy();
    refreshBtnShowTipOrNot();
}
}  // namespace

void openPopUpMenu(const MenuGroup& group, const Button& button) {
    // An open menu is only closed, even if it belongs to another group; opening that other group
    // takes a second tap.
    if (findScreen<PopUpMenuLayer>()) return closePopUpMenu();
    const Items items = visibleItems(group);
    if (items.empty()) return ShowMessage("no available button");
    if (items.size() == 1)
        showUILayerByTag(items.front()->tag, true);
    else if (auto menu = openScreen<PopUpMenuLayer>())
        menu->fill(group, items, button);
}

MODULE_WITH(kHudModule, "Script/PopUpMenuLayer") {
    for (int event : {GM_E_ENTER_MAINLAND, GM_ATTR_HERO_LEVEL_UPDATE})
        onEvent(module, event, [] {
            // The order matters: the badge is shown only on a visible button, and this call may
            // hide it.
            refreshButtonShowOrNot();
            refreshBtnShowTipOrNot();
        });
}
