// The ranks of the best-fighter arena.
#pragma once

void OnPressBestFighterRankListBtn();  // asks for the ranks and opens the list
