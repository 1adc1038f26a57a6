#include "Script/Talent/NewTalentLayer.h"

void RefreshTalentLayer() {}
