// Models of heroes for display on a screen.
#pragma once
#include <string>

#include "host/services/UserInfo.h"
#include "host/ui/Control.h"

// Goes with its root node. The stand-in's is a control named "heroModel".
class HeroRole : public Control {
public:
    void SetAnim(int animation, int, bool) { animation_ = animation; }    // (1000, 0, true) stands
    void SetEquipItemsData(int weaponItemId) { weapon_ = weaponItemId; }  // never called with 0
    Node* getRoot() const { return getCurrentNode(); }                    // to scale, place and add

    // ---- only in the stand-in

    explicit HeroRole(int heroClass) : class_(heroClass) { setName("heroModel"); }
    std::string describe() const override;

private:
    int class_, animation_ = 0, weapon_ = 0;
};

class HeroRoleManager {
public:
    static HeroRoleManager* Get();
    // Null for an unknown class. Callers pass the id (10000, 0, 0), "", the class, false, false.
    HeroRole* createRole(PlayerId id, const std::string& name, int heroClass, bool a, bool b);
};
