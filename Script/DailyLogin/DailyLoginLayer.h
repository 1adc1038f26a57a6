// The list of the login-day bundles and the VIP daily bundle. Only the host opens it.
#pragma once

inline constexpr const char* kDailyLoginModule = "Script/DailyLogin/DailyLoginLayer";

void FlushLoginRewardLayer();  // builds the open list anew
