// What the interface loads, shows and says by itself.
#pragma once
#include "Script/GameConfig/Table.h"

// The screens that may appear by themselves after login, in their order. The host knows the table as "Controls".
extern const Table EnterAppearUI;

// Templates of the announcements that run across the main screen.
extern const Table Marquee;

// Topics of the help screen, by the feature that they explain.
extern const Table help;

// The sprite sheets that the host loads ahead, in this order, each with its texture.
extern const Table spriteDataList;
