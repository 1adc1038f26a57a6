#include "Script/Talent/TitleLayer.h"

void RefreshTitleLayerStatus() {}
