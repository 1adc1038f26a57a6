// The two times of the day at which there is free stamina, and how far it has been taken.
#pragma once
#include <cstdint>

int64_t secondsToNextStamina();  // 0 while a window is open that has not been taken
void markStaminaTaken();         // both of today's windows, until the host tells otherwise
