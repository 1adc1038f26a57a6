// The run of hero dungeons with their prices, and how far the hero has come in it.
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "Script/GameConfig/Cells.h"

struct HeroInstance {
    int id = 0;
    int position = 0;  // in the run, from 1
    std::string name, icon;
    ItemPair cost;  // coins or a ticket
};

const std::vector<HeroInstance>& heroInstances();  // by ascending id
bool looksLocked(const HeroInstance& dungeon);     // only its look: the server decides who may enter

int GetNowHeroInstanceId();   // the one being played
int GetNextHeroInstanceId();  // the one after it, or 0
std::optional<ItemPair> GetNextHeroInstanceCostData();

bool SendHeroInstanceCreateReq(int id);
