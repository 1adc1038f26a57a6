// Each topic prints its lines. One that finds that it has measured the wrong thing throws.
#pragma once
#include <stdexcept>
#include <string>

void benchStartUp();  // must come first, while the process has read nothing
void benchMessages();
void benchScreens();
void benchTables();

inline void require(bool holds, const std::string& what) {
    if (!holds) throw std::runtime_error("it does not hold that " + what);
}
