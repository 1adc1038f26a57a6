// The gift for time spent online.
#pragma once

void openOnlineRewardUI();
