#include "Script/Fairy/FairyDecomposeLayer.h"

#include "Script/Common/notBuiltYet.h"

void openFairyDecomposeLayer(std::vector<int>) { notBuiltYet("openFairyDecomposeLayer"); }
bool offerToFairyDecomposeLayer(const Message&) { return false; }
