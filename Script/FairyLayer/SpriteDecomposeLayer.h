// The screen on which companions are chosen and decomposed. It opens by its tag.
#pragma once
#include "runtime/protobuf/Message.h"

void onReceiveFairyDecomposeRsp(const Message& reply);  // tells the player of the result also while it is closed
