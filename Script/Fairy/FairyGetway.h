// Where the game tables say that a companion or an item is to be had.
#pragma once
#include <optional>
#include <string>
#include <vector>

struct GetwayInstance {
    int raidId = 0;
    int type = 0;
    std::string nameKey, icon;
};

struct GetwayLink {
    std::string icon;
    std::string screen;  // for showUILayerByName
    int level = 0;       // of the hero
};

struct Getways {
    std::vector<GetwayInstance> instances;  // each once; higher types first, then in the order of their maps
    std::vector<GetwayLink> links;
};

int getwayTargetOf(int id);                         // a companion's fragment stands for the companion
std::optional<int> getwayTargetOfMaterial(int id);  // none: its tip offers no way to get it
bool isEquipmentTarget(int target);
std::optional<Getways> findGetways(int target);      // none for what Fairy_getway doesn't know
const char* whyNotToFollow(const GetwayLink& link);  // the key of a text; null when the hero may
