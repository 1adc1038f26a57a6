// The calendar of the daily activities.
#pragma once

void openDailyActivityLayer();
void FlushAllItem();  // the activities' states have changed; nothing while it is closed
