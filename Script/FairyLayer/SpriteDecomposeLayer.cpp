#include "Script/FairyLayer/SpriteDecomposeLayer.h"

#include "Script/Common/notBuiltYet.h"

void openSpriteDecomposeLayer() { notBuiltYet("openSpriteDecomposeLayer"); }
void onReceiveFairyDecomposeRsp(const Message&) {}
