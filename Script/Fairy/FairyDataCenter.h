// The companions that the client knows of: the player's own, those of players who were looked at, and which ones the
// player has ever owned. The next login empties it; logout doesn't.
#pragma once
#include <map>
#include <memory>
#include <optional>

#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/Fairy/FairyPosition.h"
#include "Script/Fairy/PlayerFairyInfo.h"
#include "host/services/UserInfo.h"

using FairyRoster = std::map<int, PlayerFairyInfo>;  // by position

// The player's own companions, as copies: a later message doesn't change what a screen has read.
std::optional<FairyRoster> getUserFairyList();  // none until the server has sent it
std::optional<PlayerFairyInfo> getUserFairyByPos(int pos);
std::vector<PlayerFairyInfo> getSortedUserFairys();  // by compareFairyOrder, equal ones by position

// The stored records of other players, not copies; null when there is none. They stay valid while someone holds them.
std::shared_ptr<FairyRoster> getOtherPlayerFairyList(std::optional<PlayerId> playerId);
std::shared_ptr<PlayerFairyInfo> getPlayerFairyByPos(int pos,
                                                     std::optional<PlayerId> playerId = {});  // no id: own copy

// For a question that is answered on the spot, without the cost of a copy; not to be kept. Without an id the player's
// own roster. One that hasn't come is empty.
const FairyRoster& peekFairyRoster(std::optional<PlayerId> playerId = {});
const PlayerFairyInfo* peekFairy(int pos, std::optional<PlayerId> playerId = {});

int getUserFairyNum();
int GetFairyCountById(int fairyId, int exceptPos = 0);
int GetBattleFairyCountById(int fairyId);                                     // in battle, assist and friend slots
int GetAdvanceFairyCountById(int fairyId, int exceptPos = 0);                 // at level 1 and grade 0
int GetExchangeFairyCountById(int fairyId);                                   // at level 1 and grade 0, and in the bag
std::optional<int> GetPlayerFairyPosByIdAndMinGrade(int fairyId, int grade);  // the lowest such position
bool checkCollectionFairyStatus(int fairyId);  // whether the player has ever owned it; false until the server has said

// What changes the data centre. `wire` and `wireRecords` are the server's FairyInfo. A position without a companion
// changes nothing.
void initFairyInfo();  // forgets everything
void resetUserFairyList(const MessageList& wireRecords);
void addUserFairy(const Message& wire);
void updateUserFairys(int pos, const Message& wire);  // with the parts that came; also from a CSNotifyUpdateFairyRsp
bool deleteUserFairy(int pos);                        // whether it was new: the caller then broadcasts
void setUserFairyNewFlag(int pos, bool isNew);        // broadcasts GM_ATTR_NEW_FAIRY_INFO on a change
void exchangeFairyPos(int fromPos, int toPos);        // a move that the server has confirmed
void setOtherUserFairyList(PlayerId playerId, const MessageList& wireRecords);
void resetOtherPlayerFairys(PlayerId playerId);
void setCollectionFairyStatus(int key, uint32_t word);
