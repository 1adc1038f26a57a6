// The shop in which the coins of the peak arena are spent.
#pragma once

void openPeakArenaMall();
