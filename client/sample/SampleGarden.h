// The garden's plots, as a server would keep them in the item store.
#pragma once
#include <string_view>

// "level" N, of which 0 locks the plot; "raise"; "rest" SECONDS from now; "hunt" and "collect", which pay the hero.
void changePlot(int position, std::string_view change, int value);
