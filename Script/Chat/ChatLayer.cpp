#include "Script/Chat/ChatLayer.h"

#include "Script/Common/notBuiltYet.h"

void SetPPVEModle() { notBuiltYet("SetPPVEModle"); }
