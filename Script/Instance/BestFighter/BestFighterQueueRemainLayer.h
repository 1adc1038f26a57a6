// The overlay that shows the wait for a best-fighter match, or that the arena is not open. It opens by its tag.
#pragma once
#include <cstdint>

enum class JoinResult : int64_t { matched = 0, queued = 1, failed = 2, bye = 3 };  // any other: no matches left today

void setBestFighterQueue(JoinResult joinRet, int64_t endTime);  // draws nothing
void refreshBestFighterQueueRemainLayer();                      // opens it when it is closed
void closeBestFighterQueueRemainLayer();
