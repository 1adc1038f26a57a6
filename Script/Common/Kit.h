// All that screens are made of, in one include.
#pragma once
#include "Script/Common/Drawing.h"
#include "Script/Common/ItemSlot.h"
#include "Script/Common/Lists.h"
#include "Script/Common/Modules.h"
#include "Script/Common/Numbers.h"
#include "Script/Common/Prices.h"
#include "Script/Common/Requests.h"
#include "Script/Common/Row.h"
#include "Script/Common/Screen.h"
#include "Script/UILayerRouter.h"
#include "runtime/Log.h"
