// What the client asks the server about companions and expeditions, and the handlers of the replies.
#pragma once
#include <cstdint>
#include <vector>

void registerFairyCallBack();    // at login; also asks for the roster and the expeditions
void unRegisterFairyCallBack();  // at logout

// Each tells whether the request went out. Those marked busy show the overlay until the reply.
bool sendGetFairyListReq(int64_t userid, int64_t reg_time, int channel_id);  // of the hero or of another player
bool sendMoveFairyPosReq(int fromPos, int toPos);                            // busy
bool sendCALBattleFairyReq();                                                // busy; the server fills the slots
bool sendFairyDecomposeReq(const std::vector<int>& positions, bool preview, bool fragments);  // busy
bool sendFairyRebirthReq(const std::vector<int>& positions, bool preview);
bool sendFairyCollectionReq(int firstKey, int lastKey);  // both included

bool sendFairyExpeditionBaseDataReq();
bool sendFairyExpeditionInfoReq();                       // busy
bool sendGetFairyExpeditionRewardReq(int expeditionId);  // busy
bool sendFairyExpeditionStartReq(int expeditionId, const std::vector<int>& positions);
bool sendAllFairyExpeditionReq(int expeditionId);  // the server proposes the companions
