#include "Script/FairyLayer/FairyInfoLayer.h"

#include "Script/Common/notBuiltYet.h"

void openFairyInfoLayer(const FairyInfoPreset&) { notBuiltYet("openFairyInfoLayer"); }
void ShowFairyInfoLayer(int) { notBuiltYet("ShowFairyInfoLayer"); }
