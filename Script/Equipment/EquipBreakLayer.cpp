#include "Script/Equipment/EquipBreakLayer.h"

#include "Script/Common/notBuiltYet.h"

void setBreakedEquipPos(int) { notBuiltYet("setBreakedEquipPos"); }
void onReceiveDecomposeResult() {}
