#include "Script/GameConfig/fairybasicinfo.h"

#include "runtime/bridge/Bridge.h"

const Table fairys{"fairys", "fairybasicinfo"};

// The host runs the table under this path.
MODULE("Script/SpriteElf/fairybasicinfo") { bridge::runModule("Script/GameConfig/fairybasicinfo"); }
