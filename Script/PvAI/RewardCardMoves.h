// How a reward card moves on its button.
#pragma once
#include <functional>

#include "host/ui/Control.h"

inline constexpr int kRewardCards = 4;

// Card `number`, from 1, turns face down, spins with the others at `midPos`, comes back, calls `ready` and then beats.
void flipCardToBack(Button& card, int number, Point midPos, std::function<void()> ready);

// Ends the beat and turns the card face up; `showFace` comes when it is seen edge-on.
void flipCardToFront(Button& card, std::function<void()> showFace, std::function<void()> turned);
