// How the host opens the companion screens; the screens use two of these roads too.
#pragma once

void G_SelectFairyToEquip(bool isAllFairy);  // false: only from the bag. The host reads the choice and moves it
void G_OpenFairyDecomposeLayer();            // the bag, and over it the picker
