/*
 * Defines the awakening table, shared through the header's extern declaration.
 */
#include "Script/GameConfig/Fairy_Awaken.h"

const Table Fairy_Awaken{"Fairy_Awaken", "Fairy_Awaken"};
