// Buying the skill points that cultivation takes.
#pragma once

void offerSkillPoint();               // asks the player whether to buy the next one
void listenForSkillPointPurchases();  // for the rest of the run; harmless to repeat
