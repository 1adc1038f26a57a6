// The VIP reward screen, which shows its layout and grants nothing.
#pragma once

void openVipReward();
