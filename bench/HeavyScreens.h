// The screens that have most to draw, and how each is filled to the brim.
#pragma once
#include <vector>

#include "bench/Measure.h"
#include "client/Client.h"

struct HeavyScreen {
    const char* title;
    const char* screen;  // its class
    int rows;            // when it is full
    // Gives the game so many rows. Its result opens the screen, with the replies and the time that it takes to fill.
    Work (*prepare)(Client& client, int rows);
    bool grows = true;  // false when it can't have more rows
};

std::vector<HeavyScreen> heavyScreens();
