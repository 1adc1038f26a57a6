// What a best-fighter match ends in: the screen of its result, or that of a bye.
#pragma once
#include "runtime/protobuf/Message.h"

bool onBestFighterRewardRsp(const Message& reply);  // false when the result is the host's to show
