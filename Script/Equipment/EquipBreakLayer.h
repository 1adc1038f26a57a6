// The dialog that decomposes a piece of equipment.
#pragma once

void setBreakedEquipPos(int pos);  // then it is opened by its tag
void onReceiveDecomposeResult();
