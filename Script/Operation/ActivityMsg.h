// The activity centre's requests, and the replies that it hears also while its screen is closed.
#pragma once
#include "runtime/protobuf/Message.h"

void sendCSGetActivityRewardReq(int activityId);  // claims, without a busy overlay

bool CSUpdateActivityInfoRspCallBack(const Message& list);  // for the whole list as well
bool CSDelActivityInfoRspCallBack(const Message& reply);

// Centre and turntable each take every list reply, so only the one that stands first hears it.
void moveActivityListHandlerToTheEnd();
