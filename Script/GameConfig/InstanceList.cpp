/*
 * Defines the table instances, whose rows come from the file InstanceList.
 */
#include "Script/GameConfig/InstanceList.h"

const Table instances{"instances", "InstanceList"};
