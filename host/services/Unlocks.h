// The tutorial, the quests, and which HUD functions are open to the player.
#pragma once
#include <map>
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
    void InsertOneTutorialAndTask(int tutorialId, int questId);  // links a tutorial to its quest

    // ---- only in the stand-in

    void setUnlocked(std::set<int> functions) { unlocked_ = std::move(functions); }

private:
    std::set<int> unlocked_{4, 6, 16, 18, 19, 21, 22, 23, 27, 29, 33, 34};  // the stand-in's player has them all
};

class SystemConditionManager {
public:
    static SystemConditionManager* Get();
    int GetTaskStatus(int questId) const;  // 0 while the quest is not done

    // ---- only in the stand-in

    void setTaskStatus(int questId, int status) { statuses_[questId] = status; }

private:
    std::map<int, int> statuses_;
};
