// Starts the random numbers anew from the clock, a different series each second.
#pragma once

void seedFromClock();
