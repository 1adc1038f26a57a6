// The screen on which the hero lights talents. It opens by its tag; both calls do nothing while it is closed.
#pragma once

void RefreshTalentLayer();   // the lit count has changed
void RefreshTalentTotals();  // the server has told the totals and the lightings to the next title
