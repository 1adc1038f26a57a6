// A row of the fetter dialog: a companion and its fetters, as high as their text needs.
#pragma once
#include "Script/Fairy/PlayerFairyInfo.h"
#include "host/ui/ScrollList.h"

void addFairyContactListItem(UIScrollList& list, const PlayerFairyInfo& fairy);
