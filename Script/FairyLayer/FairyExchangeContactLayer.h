// The list of one companion's fetters.
#pragma once

void setExchangeContactFairyId(int fairyId);  // then it is opened by its tag
