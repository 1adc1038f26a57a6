// The tutorial, and which HUD functions are open to the player.
#pragma once
#include <set>
#include <string>

class TutorialsManager {
public:
    static TutorialsManager* Get();
    void HandleOneEvent(const std::string& name, int value);  // reports a used button by name; value always 1
};

class UIControlAppearControler {
public:
    static UIControlAppearControler* Get();
    // 4 gems, 6 arena, 16 treasure hunt, 18 talents, 19 alchemy, 21 peak arena, 22 awake skills, 23 item exchange shop,
    // 27 wings, 29 new-companion gift, 33 dragon heart, 34 companion skills.
    bool isButtonUnlock(int function) const { return unlocked_.contains(function); }

    // ---- only in the stand-in

    void setUnlocked(std::set<int> functions) { unlocked_ = std::move(functions); }

private:
    std::set<int> unlocked_{4, 6, 16, 18, 19, 21, 22, 23, 27, 29, 33, 34};  // the stand-in's player has them all
};
