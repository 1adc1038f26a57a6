// The dialog that shows what decomposing companions yields, and confirms it.
#pragma once
#include <vector>

#include "runtime/protobuf/Message.h"

void openFairyDecomposeLayer(std::vector<int> positions);
// False while the dialog is closed: the reply is then the decomposition screen's.
bool offerToFairyDecomposeLayer(const Message& reply);
