// Fuses three equal stones into one of the next level.
#pragma once

void openNewEquipEvolveLayer(int position);  // of the first of the three: in the stone bag or in a badge's slot
