/*
 * Only passes its name to notBuiltYet and does nothing else.
 */
#include "Script/Instance/CityDefendRoomListLayer.h"

#include "Script/Common/notBuiltYet.h"

void OpenCityDefenceRoomList() { notBuiltYet("OpenCityDefenceRoomList"); }
