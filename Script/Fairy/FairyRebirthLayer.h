// The dialog that shows what a rebirth of companions gives back, and confirms it.
#pragma once
#include <vector>

#include "runtime/protobuf/Message.h"

void openFairyRebirthLayer(std::vector<int> positions);
void onReceiveFairyRebirthRsp(const Message& reply);  // nothing while the dialog is closed
