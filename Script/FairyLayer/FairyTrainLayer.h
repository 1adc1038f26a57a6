// The screen that trains a companion's potential.
#pragma once
#include "Script/FairyLayer/LastLayer.h"

void openFairyTrainLayer(int fairyPos, LastLayer lastLayer);
