/*
 * Defines the table of evolution bonuses, shared through the header's extern declaration.
 */
#include "Script/GameConfig/Fairy_Evolve.h"

const Table Fairy_Evolve{"Fairy_Evolve", "Fairy_Evolve"};
