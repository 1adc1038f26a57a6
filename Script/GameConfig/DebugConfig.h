// Switches for developers, with the values of this build. The host asks for each by name.
#pragma once
#include <optional>

struct DebugSettings {
    struct Boxes {
        bool all = false;
        bool attack = false;
        bool collider = false;
        bool view = false;
    };
    bool unlockAllCity = false;
    Boxes boxes;
    std::optional<bool> disableUITutorial = false;               // left unset, it is disabled
    std::optional<bool> disableMainMenuControlsManager = false;  // left unset, it is disabled
    bool enableAutoFight = false;
    int userId = 0;  // for the host; 0 for none
    bool useDebugUser = false;
    bool platform = true;
    int channel = 701;
    int gameId = 23;
    bool enableNiuBiFuBen = false;  // the dungeon switch
};

DebugSettings& debugSettings();  // of this run

bool GetEnableAutoFight();
