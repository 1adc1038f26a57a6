#include "Script/FairyLayer/FairyAdvanceLayer.h"

#include "Script/Common/notBuiltYet.h"

void openFairyAdvanceLayer(int, std::optional<LastLayer>) { notBuiltYet("openFairyAdvanceLayer"); }
