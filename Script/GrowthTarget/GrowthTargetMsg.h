// How far the player has come with the growth targets, as the server tells it, and the claim of their rewards.
#pragma once
#include <cstdint>
#include <map>

enum class TargetStatus { running = 2, complete = 3, claimed = 4 };

struct TargetInfo {
    int targetID = 0;  // key of Target
    int64_t currentProgress = 0, tatalProgress = 0;
    TargetStatus status = TargetStatus::running;  // the server may send other numbers
};

const std::map<int, TargetInfo>& GrowthTargetDataList();  // by target id

// Both show the busy overlay until the reply. False when the request could not be sent.
bool sendGetTargetListReq();
bool sendGetTargetRewardListReq(int targetId);

void registerTargetCallBack();    // at login
void unRegisterTargetCallBack();  // at logout
