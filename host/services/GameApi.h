// Messages to the player and small questions to the game.
#pragma once
#include <string>
#include <vector>

#include "host/services/UserInfo.h"

class GameApi {
public:
    static void showMessage(const std::string& text);  // short floating message; the log gets "message: " and the text
    static std::vector<OtherPlayer> getOtherPlayerInfo();  // one record for each other player in the level
    static void setOtherPlayers(std::vector<OtherPlayer> players);
};
