/*
 * Init does nothing here but call notBuiltYet with its name.
 */
#include "Script/Instance/HeroInstanceMgr.h"

#include "Script/Common/notBuiltYet.h"

void HeroInstanceMgr::Init() { notBuiltYet("HeroInstanceMgr::Init"); }
