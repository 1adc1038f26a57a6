// The operator's activities and how they are shown: the rows that ship, or the server's in their place, and what the
// server has told of the player's progress.
#pragma once
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Script/Operation/ActivityMarkup.h"
#include "host/services/Constants.h"
#include "runtime/protobuf/Message.h"

inline constexpr int kGrowthFundId = 10420;  // the purchase of the fund

struct Activity {
    enum Type { consumption = 5, recharge = 11, points = 40 };
    struct Period {
        std::string startdate, enddate;
    };

    int64_t type = 0;
    int group = 0;
    std::vector<Triple> condition = {};  // kind, item or parameter, target amount
    std::vector<ItemPair> rewards = {};
    std::optional<Period> period = {};  // only the server's rows have one

    // Of a turntable.
    std::vector<ItemPair> cells = {};
    std::string explanation = "";
    TurntableSettings turntable = {};

    // Unknown until the server tells them.
    std::optional<int> status = {};
    std::optional<int64_t> time_limit = {}, revc_reward_times = {};  // claims or spins allowed, and made
    std::optional<int64_t> cost_num = {};                            // amount spent

    bool isClaimable() const { return status == PB_ACTIVITY_STATUS_FINISH; }
    bool isClaimed() const { return status == PB_ACTIVITY_STATUS_REWARD_REVC; }
    bool isOpen() const { return status > PB_ACTIVITY_STATUS_NOT_START && status < PB_ACTIVITY_STATUS_INVALID; }
};

// The rows of a group share one button of the centre.
struct DisplayRow {
    int group = 0;
    int64_t badge = 0;
    std::string name;
    Color3 color;
    bool isExchange = false;  // its icons count what the player has against what is needed
    std::string buttonId, buttonTextKey;
    std::vector<Segment> content;
    bool hasContent = false;  // the server may leave it out, which is not the same as an empty one
    bool isRewardRow = false;
};

// What the activities of a group come to.
struct GroupState {
    int lowestId = 0;
    std::optional<int> lowestOpenId = {};
    bool hasClaimable = false;
    std::optional<int64_t> spent = {};  // by the first activity that counts it
};

const std::map<int, Activity>& activities();  // by id; a row may be replaced in its place, but never goes
const Activity* findActivity(int id);
const std::vector<DisplayRow>& displayRows();
std::map<int, GroupState> groupStates();  // of the groups that have activities

inline bool InSpecialActivity(int id) { return id >= 60000 && id <= 70000; }
int leadingActivityOf(int group);        // the id under which the server counts and ranks the group's recharges
int64_t lookUpRechargeTotal(int group);  // of a group that has none: what the last look-up found

// What the server's messages change.
void replaceDisplayRows(const Message& reply);
void replaceActivities(const Message& reply);
std::vector<int> storeProgress(const Message& list);  // gives the ids whose status has changed
void storeSpinCounts(const Message& list);            // of all that, only statuses and claims made
void markDeleted(const Message& reply);
void forgetStatuses();
