#include "Script/DailyReward/dervoBaoZhang.h"

#include "Script/Common/notBuiltYet.h"

void openDervoBaoZhang() { notBuiltYet("openDervoBaoZhang"); }
