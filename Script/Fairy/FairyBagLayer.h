// What the companion messages tell the companion bag. It opens by its tag; while it is closed these do nothing.
#pragma once

void onReceiveFairyComposeRsp(int exchangeId);  // any exchange that succeeded
void onReceiveFairyEquipedRsp();                // the automatic placement is done
