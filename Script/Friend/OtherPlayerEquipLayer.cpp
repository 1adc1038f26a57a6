#include "Script/Friend/OtherPlayerEquipLayer.h"

#include "Script/Common/notBuiltYet.h"

void openOtherPlayerEquipLayer(PlayerId, std::optional<Point>) { notBuiltYet("openOtherPlayerEquipLayer"); }
