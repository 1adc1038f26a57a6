/*
 * Finds the controls of a layout by name and offers small helpers that fill or mark them. A name
 * is searched at each call, and a miss leads to an inert control, so callers can write to the
 * result without a check. The helpers for captions, currencies and the main menu's marks build on
 * that.
 */
#include "Script/Common/Controls.h"

#include "Script/Common/Drawing.h"
#include "Script/Common/Numbers.h"
#include "Script/Common/Texts.h"
#include "host/services/UserData.h"
#include "runtime/Log.h"

Controls Controls::of(const std::string& layoutName) {
    return Controls(RIDUD::UIManager::sharedManager()->getUILayout(layoutName));
}

void Controls::setLayoutVisible(bool visible) const {
    if (layout_) layout_->setVisible(visible);
}

void Controls::setVisible(std::initializer_list<std::string> names, bool visible) const {
    for (const std::string& name : names) setVisible(name, visible);
}

Control& Controls::anyControl(const std::string& name) const {
    Control* found = layout_ ? layout_->FindChildObjectByName(name) : nullptr;
    return found ? *found : container(name);
}

// It lives as long as the layout, since a screen may keep it.
void Controls::standIn(Control& inert, const std::string& name) const {
    if (!layout_) return;
    Log::error(layout_->name() + " has no fitting control " + name);
    keepOutOfSight(*layout_->getCurrentNode(), inert.getCurrentNode());
}

void showCaptions(const Controls& controls, std::initializer_list<Caption> captions) {
    for (const Caption& caption : captions) controls.label(caption.label).setString(localized(caption.key));
}

void showCoinsAndDiamonds(const Controls& layout, const std::string& coinLabel, const std::string& diamondLabel) {
    const UserInfo hero = UserData::GetUserInfo();
    layout.label(coinLabel).setString(amountText(hero.m_gold));
    layout.label(diamondLabel).setString(std::to_string(hero.m_diamond));
}

void enableOrDarken(Button& button, bool enabled) {
    constexpr int kDark = 1, kNormal = 2;
    // Both settings are written on each call, so a darkened button gets its normal look back with
    // the next true.
    button.setEnabled(enabled);
    button.getMenuItem()->setMenuItemDispalyState(enabled ? kNormal : kDark);
}

void setMark(Button& button, bool shown) {
    if (shown)
        button.showTipIcon();
    else
        button.hideTipIcon();
}

Controls hud() { return Controls::of("MainMenu"); }

void markHudButton(const std::string& name, bool shown) {
    if (const Controls controls = hud(); controls.has(name)) setMark(controls.button(name), shown);
}
