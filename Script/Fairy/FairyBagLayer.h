// What messages and dialogs tell the companion bag. It opens by its tag; while it is closed these do nothing.
#pragma once
#include <cstdint>
#include <set>

void onReceiveFairyComposeRsp(int exchangeId);  // any exchange that succeeded
void onReceiveFairyEquipedRsp();                // the automatic placement is done

void rebuildFairyBag();                                        // empties the roster list and reads the roster afresh
void removeOneFairyInBag(const std::set<int64_t>& positions);  // their rows go, and the next batch comes
void ResetFragData();                                          // the fragments are read afresh when they are next shown
