// What the diamond shop and the feature preview offer.
#pragma once
#include "Script/GameConfig/Table.h"

// The looks of the diamond products. Only the host reads it.
extern const Table TopUp;

// The gift for the first recharge, and the multiplier of its diamonds.
extern const Table TopUp_Award;

// The features that open with the hero's level, in the order of the preview's strip.
extern const Table Function_Preview;
