#include "Script/Fairy/FairyExpeditionRewardLayer.h"

void showExpeditionRewards(int, const MessageList&) {}
