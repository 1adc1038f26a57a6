#include "Script/Fairy/FairyContactInfoLayer.h"

#include "Script/Common/notBuiltYet.h"

void openFairyContactInfoLayer(std::optional<PlayerId>) { notBuiltYet("openFairyContactInfoLayer"); }
