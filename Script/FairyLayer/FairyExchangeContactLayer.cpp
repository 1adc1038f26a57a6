#include "Script/FairyLayer/FairyExchangeContactLayer.h"

#include "Script/Common/notBuiltYet.h"

void setExchangeContactFairyId(int) { notBuiltYet("setExchangeContactFairyId"); }
