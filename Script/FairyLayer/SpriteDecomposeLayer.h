// The screen on which companions are chosen and decomposed.
#pragma once

#include "runtime/protobuf/Message.h"

void openSpriteDecomposeLayer();
void onReceiveFairyDecomposeRsp(const Message& reply);  // tells the player of the result also while it is closed
