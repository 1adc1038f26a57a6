/*
 * Only passes its name to notBuiltYet; the argument is ignored.
 */
#include "Script/Instance/CityDefendChatLayer.h"

#include "Script/Common/notBuiltYet.h"

void openCityDefendChatLayer(int) { notBuiltYet("openCityDefendChatLayer"); }
