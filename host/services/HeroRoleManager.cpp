/*
 * Creates hero models and describes them as text.
 */
#include "host/services/HeroRoleManager.h"

// Parts that are still 0 are left out: class 3 with animation 1000 and no weapon gives "hero of
// class 3 (animation 1000)".
std::string HeroRole::describe() const {
    std::string line = "hero of class " + std::to_string(class_);
    if (weapon_) line += " with item " + std::to_string(weapon_);
    if (animation_) line += " (animation " + std::to_string(animation_) + ")";
    return line;
}

HeroRoleManager* HeroRoleManager::Get() {
    static HeroRoleManager manager;
    return &manager;
}

// Only classes 1 to 12 give a model.
HeroRole* HeroRoleManager::createRole(PlayerId, const std::string&, int heroClass, bool, bool) {
    return heroClass >= 1 && heroClass <= 12 ? new HeroRole(heroClass) : nullptr;
}
