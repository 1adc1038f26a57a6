/*
 * Holds the rosters and collection bits in one run state and answers questions about them. Server
 * messages change it through the reset, add, update, delete and exchange functions; readers either
 * peek at the stored records or take copies. Own companions lie directly in a map by position,
 * while each other player's roster sits behind a shared pointer, so that replacing or dropping it
 * leaves the old one intact for whoever still holds it.
 */
#include "Script/Fairy/FairyDataCenter.h"

#include <algorithm>
#include <ranges>

#include "Script/Fairy/FairyMessage.h"
#include "Script/GameConfig/FairyTables.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/NotificationCenter.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"
#include "runtime/protobuf/Message.h"

namespace {
constexpr int kFirstFairyId = 2001;
constexpr int kFairysPerWord = 32;

struct FairyData {
    FairyRoster own;
    bool ownReceived = false;
    std::map<PlayerId, std::shared_ptr<FairyRoster>> others;
    std::map<int, uint32_t> collectionWords;  // by attribute key; a bit for each companion, the lowest id in bit 0
};
RunState<FairyData> data;  // outlasts logout, until the next login

FairyRoster readRoster(const MessageList& wireRecords) {
    FairyRoster roster;
    for (const Message wire : wireRecords) roster[wire.number("fairy_pos")] = PlayerFairyInfo::create(wire);
    return roster;
}

// Takes const and mutable rosters alike; the pointer it gives is const when the roster is. Null
// means that the position is empty.
template <class Roster>
auto* recordAt(Roster& roster, int pos) {
    const auto record = roster.find(pos);
    return record == roster.end() ? nullptr : &record->second;
}

int countOwn(int fairyId, const auto& counts) {
    return std::ranges::count_if(data->own | std::views::values, [&](const PlayerFairyInfo& fairy) {
        return fairy.fairyId == fairyId && counts(fairy);
    });
}

// An empty node comes from an empty position and is ignored. The map key and the record's own pos
// must change together, as the counts test pos while lookups use the key. The position has to be
// free: insert doesn't overwrite, and the record would be lost.
void placeAt(int pos, FairyRoster::node_type record) {
    if (!record) return;
    record.key() = record.mapped().pos = pos;
    data->own.insert(std::move(record));
}

// Asks only while no collection word is stored, so calling it again after the answer costs
// nothing; initFairyInfo makes it ask afresh. Companions are counted up to the first id missing
// from the table.
void initCollectionFairy() {
    if (!data->collectionWords.empty()) return;
    int collectable = 0;
    while (fairys[kFirstFairyId + collectable]) ++collectable;
    // Rounds up: 70 companions need (70 + 31) / 32 = 3 words, 64 need 2.
    const int words = (collectable + kFairysPerWord - 1) / kFairysPerWord;
    // Both ends are included: the server is asked for one word more than the companions fill.
    sendFairyCollectionReq(PB_ATTR_FAIRY_COLLECTION_BEGIN,
                           std::min(PB_ATTR_FAIRY_COLLECTION_BEGIN + words, PB_ATTR_FAIRY_COLLECTION_END));
}
}  // namespace

std::optional<FairyRoster> getUserFairyList() { return data->ownReceived ? std::optional(data->own) : std::nullopt; }

std::optional<PlayerFairyInfo> getUserFairyByPos(int pos) {
    const PlayerFairyInfo* fairy = peekFairy(pos);
    return fairy ? std::optional(*fairy) : std::nullopt;
}

std::vector<PlayerFairyInfo> getSortedUserFairys() {
    std::vector<const PlayerFairyInfo*> order;  // records are dear to move
    for (const auto& [pos, fairy] : data->own) order.push_back(&fairy);
    // The map hands out its records by ascending position and the sort is stable, which is what
    // keeps equal companions in that order.
    std::ranges::stable_sort(order, [](auto* first, auto* second) { return compareFairyOrder(*first, *second); });
    std::vector<PlayerFairyInfo> sorted;
    sorted.reserve(order.size());
    for (const PlayerFairyInfo* fairy : order) sorted.push_back(*fairy);
    return sorted;
}

std::shared_ptr<FairyRoster> getOtherPlayerFairyList(std::optional<PlayerId> playerId) {
    const auto roster = playerId ? data->others.find(*playerId) : data->others.end();
    return roster == data->others.end() ? nullptr : roster->second;
}

// The own record is copied, but that of another player is the stored one, so writing through the
// pointer changes the roster.
std::shared_ptr<PlayerFairyInfo> getPlayerFairyByPos(int pos, std::optional<PlayerId> playerId) {
    const PlayerFairyInfo* fairy = peekFairy(pos, playerId);
    if (!fairy) return nullptr;
    if (!playerId) return std::make_shared<PlayerFairyInfo>(*fairy);
    const std::shared_ptr<FairyRoster> roster = getOtherPlayerFairyList(playerId);
    // The pointer shares ownership of the whole roster while pointing at one record, so the record
    // outlives a reset. The lookup can't fail here, as peekFairy has just found the position.
    return {roster, &roster->at(pos)};
}

const FairyRoster& peekFairyRoster(std::optional<PlayerId> playerId) {
    // Gives the reference something to refer to when the other player's roster isn't there.
    static const FairyRoster none;
    if (!playerId) return data->own;
    // The temporary shared pointer is gone after this line; the roster lives on because
    // data->others holds it, until that entry is replaced or erased.
    const FairyRoster* roster = getOtherPlayerFairyList(playerId).get();
    return roster ? *roster : none;
}

const PlayerFairyInfo* peekFairy(int pos, std::optional<PlayerId> playerId) {
    return recordAt(peekFairyRoster(playerId), pos);
}

int getUserFairyNum() { return static_cast<int>(data->own.size()); }

int GetFairyCountById(int fairyId, int exceptPos) {
    return countOwn(fairyId, [=](const PlayerFairyInfo& fairy) { return fairy.pos != exceptPos; });
}

int GetBattleFairyCountById(int fairyId) {
    return countOwn(fairyId, [](const PlayerFairyInfo& fairy) { return isLineUpFairy(fairy.pos); });
}

int GetAdvanceFairyCountById(int fairyId, int exceptPos) {
    return countOwn(fairyId,
                    [=](const PlayerFairyInfo& fairy) { return fairy.isUntouched() && fairy.pos != exceptPos; });
}

int GetExchangeFairyCountById(int fairyId) {
    return countOwn(fairyId,
                    [](const PlayerFairyInfo& fairy) { return fairy.isUntouched() && isNormalFairy(fairy.pos); });
}

std::optional<int> GetPlayerFairyPosByIdAndMinGrade(int fairyId, int grade) {
    for (const auto& [pos, fairy] : data->own)
        if (fairy.fairyId == fairyId && fairy.fairyGrade >= grade) return pos;
    return std::nullopt;
}

// Id 2040 has place 39, which is bit 7 of the second word. Lower ids than the first must be turned
// away, since a negative place would give a negative shift. A word that hasn't come counts as not
// owned.
bool checkCollectionFairyStatus(int fairyId) {
    if (fairyId < kFirstFairyId) return false;
    const int place = fairyId - kFirstFairyId;
    const auto word = data->collectionWords.find(PB_ATTR_FAIRY_COLLECTION_BEGIN + place / kFairysPerWord);
    return word != data->collectionWords.end() && ((word->second >> (place % kFairysPerWord)) & 1);
}

void initFairyInfo() { *data = {}; }

void resetUserFairyList(const MessageList& wireRecords) {
    hostLog("resetUserFairyList(infos)");
    data->own = readRoster(wireRecords);
    data->ownReceived = true;
}

// A companion already at that position is replaced.
void addUserFairy(const Message& wire) {
    data->ownReceived = true;
    data->own[wire.number("fairy_pos")] = PlayerFairyInfo::create(wire);
}

void updateUserFairys(int pos, const Message& wire) {
    PlayerFairyInfo* fairy = recordAt(data->own, pos);
    if (!fairy) return;
    fairy->updateBasicInfo(wire);
    fairy->updateAttrInfo(wire);
    fairy->updateTrainAttrInfo(wire);
    fairy->updateFetterInfo(wire);
    fairy->updateEffectiveness(wire);
    fairy->updateSkillInfo(wire);
}

// Extracting instead of erasing keeps the record readable after it has left the roster, so its
// flag can still be returned. An empty position gives false.
bool deleteUserFairy(int pos) {
    const FairyRoster::node_type removed = data->own.extract(pos);
    return removed && removed.mapped().isNewFlag;
}

void setUserFairyNewFlag(int pos, bool isNew) {
    PlayerFairyInfo* fairy = recordAt(data->own, pos);
    if (!fairy || fairy->isNewFlag == isNew) return;
    fairy->isNewFlag = isNew;
    NotificationCenter::defaultCenter()->broadcast(GM_ATTR_NEW_FAIRY_INFO);
}

// Both records are taken out before either is put back, so neither finds its new position
// occupied. With only position 5 filled, a move from 5 to 2 skips the first placeAt and leaves 2
// filled and 5 empty.
void exchangeFairyPos(int fromPos, int toPos) {
    if (!data->ownReceived) return;
    FairyRoster::node_type moved = data->own.extract(fromPos);
    placeAt(fromPos, data->own.extract(toPos));
    placeAt(toPos, std::move(moved));
    // Runs after the swap so that it reaches the records at their new positions; an empty one is
    // skipped.
    for (int pos : {fromPos, toPos}) setUserFairyNewFlag(pos, false);
    if (MainMenuLayer* menu = MainMenuLayer::getMainMenuLayer())
        for (int pos : {fromPos, toPos})
            if (isLineUpFairy(pos)) menu->setFairyMovedIcon(pos);
}

// Makes a new roster instead of refilling the old one, which a screen may still be holding.
void setOtherUserFairyList(PlayerId playerId, const MessageList& wireRecords) {
    data->others[playerId] = std::make_shared<FairyRoster>(readRoster(wireRecords));
}

void resetOtherPlayerFairys(PlayerId playerId) { data->others.erase(playerId); }

void setCollectionFairyStatus(int key, uint32_t word) { data->collectionWords[key] = word; }

BRIDGE_FUNCTION(initCollectionFairy);

MODULE("Script/Fairy/FairyDataCenter") {}  // its functions are there from the start
