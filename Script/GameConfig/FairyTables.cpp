/*
 * Defines the tables about companions and lets a second module path lead to the companion table.
 * Running that path only runs the module under Script/GameConfig.
 */
#include "Script/GameConfig/FairyTables.h"

#include "runtime/bridge/Bridge.h"

// The second name differs from the variable's and is also the last part of both module paths at
// the end.
const Table fairys{"fairys", "fairybasicinfo"};
const Table fairyskill{"fairyskill", "fairyskill"};
// Here, too, the names differ: fairysunlock in code, fairyunlock as the second name.
const Table fairysunlock{"fairysunlock", "fairyunlock"};
const Table Fairy_Quality{"Fairy_Quality", "Fairy_Quality"};
const Table Fairy_Parameter{"Fairy_Parameter", "Fairy_Parameter"};
const Table Fairy_Awaken{"Fairy_Awaken", "Fairy_Awaken"};
const Table Fairy_Evolve{"Fairy_Evolve", "Fairy_Evolve"};
const Table Fairy_Evolve_task{"Fairy_Evolve_task", "Fairy_Evolve_task"};
const Table Dower_Fairy{"Dower_Fairy", "Dower_Fairy"};
const Table Fetter_Fairy{"Fetter_Fairy", "Fetter_Fairy"};
const Table Fairy_getway{"Fairy_getway", "Fairy_getway"};

// The host runs the table of companions under this path.
MODULE("Script/SpriteElf/fairybasicinfo") { bridge::runModule("Script/GameConfig/fairybasicinfo"); }
