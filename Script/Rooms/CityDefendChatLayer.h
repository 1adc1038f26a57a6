// The dialogue with the NPC of the city defence.
#pragma once

void openCityDefendChatLayer(int npcId);  // when it is open, it turns to that NPC
