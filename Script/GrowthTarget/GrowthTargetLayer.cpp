#include "Script/GrowthTarget/GrowthTargetLayer.h"

void onReceiveTargetList() {}
void onReceiveTargetListUpdate(const std::vector<int>&, const std::vector<int>&) {}
