/*
 * Defines the table of evolution tasks, shared through the header's extern declaration.
 */
#include "Script/GameConfig/Fairy_Evolve_task.h"

const Table Fairy_Evolve_task{"Fairy_Evolve_task", "Fairy_Evolve_task"};
