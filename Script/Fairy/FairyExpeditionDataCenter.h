// The expeditions that the server offers, and how far the player is with each. Getters give copies. The next login
// empties it; logout doesn't.
#pragma once
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Script/GameConfig/Cells.h"

class Message;
class MessageList;

struct FairyExpeditionInfo {
    struct AdditionalReward {
        int id = 0;
        int64_t num = 0;
        int pro = 0;  // no screen shows it
    };

    int id = 0;
    std::string name;                       // localised
    std::string iconName, clickedIconName;  // frames of KICON_BIN
    int element = 0;
    int positive_element = 0, positive_rate = 0;  // bonus for each companion of that element
    int negative_element = 0, negative_rate = 0;  // penalty for each companion of that element
    std::vector<int> open_date;                   // days of the week
    int64_t duration = 0;                         // seconds
    std::vector<ItemPair> reward_basic;
    std::vector<AdditionalReward> reward_additional;  // each for the condition at the same place in the state's `extra`
    int reward_additional_times = 0;
    double morefairy = 0;  // growth of the basic rewards for each companion sent

    static FairyExpeditionInfo create(const Message& wire);
};

// The server alone changes it: a run whose time is up is running until the next reply.
enum class ExpeditionStatus { preOpen = 0, running = 1, finished = 2, open = 3 };

struct PlayerActivatedExpeditionInfo {
    struct Condition {
        int id = 0;   // a companion of this id goes along
        int val = 0;  // at this grade or above
    };

    int exp_id = 0;
    int64_t time = 0;  // server time at which the run ends
    ExpeditionStatus status = ExpeditionStatus::preOpen;
    std::vector<Condition> extra;

    static PlayerActivatedExpeditionInfo create(const Message& wire);
    void toString() const;  // to the log
};

// The lists go by expedition id, and are none until the server has sent them.
std::optional<FairyExpeditionInfo> getBasicExpeditionInfo(int expeditionId);
std::optional<std::map<int, FairyExpeditionInfo>> getBasicExpeditionList();
std::optional<PlayerActivatedExpeditionInfo> getActivatedExpeditonInfo(int expeditionId);
std::optional<std::map<int, PlayerActivatedExpeditionInfo>> getActivatedExpeditionList();
bool hasOpendExpedition();  // whether the hero may go on expeditions, and one can be started or has its rewards waiting

void initExpeditionInfo();                                      // forgets everything
void resetBasicExpeditionList(const MessageList& expeditions);  // replaces the whole list
void setActivatedExpeditionInfo(const MessageList& infos);      // replaces those named; broadcasts GM_EXPEDITION_STATUS
void resetActivatedExpeditionInfo();                            // forgets the states
