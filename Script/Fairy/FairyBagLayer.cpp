#include "Script/Fairy/FairyBagLayer.h"

void onReceiveFairyComposeRsp(int) {}
void onReceiveFairyEquipedRsp() {}
