// The full-length picture of an NPC, beside what he says or offers.
#pragma once
#include <string>

#include "Script/GameConfig/WorldTables.h"
#include "host/services/GameResourceManager.h"
#include "host/ui/Control.h"

// For an NPC without a picture, the one that is there stays.
inline void showNpcBody(Picture& picture, int npcId) {
    const Table::Row npc = npcs[npcId];
    if (!npc) return;
    const std::string file = "UI/" + std::string(npc.text("BodyIcon")) + ".png";
    Sprite* body = Sprite::createFromFile(GameResourceManager::sharedManager()->storedFullPathFromRelativePath(file));
    if (!body) return;
    body->setAnchor({0, 0});  // bodies differ in size, and all stand in the lower left corner
    picture.setSprite(body);
}
