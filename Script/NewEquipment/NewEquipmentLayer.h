// The hero's two badges with their stone slots, and the stone bag.
#pragma once

void refreshNewEquipmentStones();  // draws the bag and the slots again; harmless while the screen is closed
