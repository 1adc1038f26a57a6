#include "Script/Fairy/FairyExpeditionLayer.h"

void ShowExpeditionInfo() {}
