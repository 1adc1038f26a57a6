// The pop-up of what can be done with another player.
#pragma once
#include <cstdint>
#include <string>

#include "host/services/UserInfo.h"

struct PlayerOptionDetails {
    int level = 0;
    int64_t strength = 0;
    bool isEnemy = false;  // the block button then removes the player from the enemies
};

void openChatPlayerOption(PlayerId player, const std::string& name);
// From a list of players: shows level and combat power too, and is modeless.
void openChatPlayerOption(PlayerId player, const std::string& name, const PlayerOptionDetails& details);
void closeChatPlayerOption();
