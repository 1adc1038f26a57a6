// The pop-up menus of the HUD's group buttons.
#pragma once

struct MenuGroup;
class Button;

// A tap on a group button: opens its menu, or its only feature at once; closes the menu that is open.
void openPopUpMenu(const MenuGroup& group, const Button& button);
