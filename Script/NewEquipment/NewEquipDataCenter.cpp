/*
 * Keeps the badge records that the server sent, in one table for the player and one for each
 * inspected player. Both setters decode through store, which files a piece under its item
 * position. The getters hand out pointers into these tables.
 */
#include "Script/NewEquipment/NewEquipDataCenter.h"

#include "Script/Common/Numbers.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"
#include "runtime/protobuf/Message.h"

namespace {
// Both outlast a logout: the reply to the next login's request fills the own positions again.
RunState<NewEquipTable> NewEquipDataCenter;
RunState<std::map<PlayerId, NewEquipTable>> OtherPlayerEquipDataTable;

void store(NewEquipTable& table, const Message& piece) {
    // Without a position there is no key to file the piece under, so the table stays as it was.
    if (!piece.has("item_pos")) return;
    const int position = toInt(piece.number("item_pos"));
    // The record is replaced as a whole, but its map node stays, so a pointer from getNewEquipInfo
    // remains valid and shows the new values.
    table[position] = {
        .pos = position,
        .id = toInt(piece.number("item_id")),
        .level = toInt(piece.number("item_level")),
        .maxLevel = toInt(piece.number("item_max_level")),
        .unLockItemNum = toInt(piece.number("unlock_slot")),
        .is_unlock = piece.flag("is_unlock"),
        .masterAttrTable = readBadgeAttributes(piece.messages("master_quality")),
        .warriorAttrTable = readBadgeAttributes(piece.messages("warrior_quality")),
        .assassinAttrTable = readBadgeAttributes(piece.messages("assassin_quality")),
    };
}
}  // namespace

std::vector<NewEquipmentInfo::Attribute> readBadgeAttributes(const MessageList& list) {
    std::vector<NewEquipmentInfo::Attribute> attributes;
    for (const Message& each : list)
        attributes.push_back({toInt(each.number("quality_id")), each.number("quality_value")});
    return attributes;
}

const NewEquipmentInfo* getNewEquipInfo(int position) {
    auto found = NewEquipDataCenter->find(position);
    return found == NewEquipDataCenter->end() ? nullptr : &found->second;
}

int getNewEquipIdByIndex(int position) {
    const NewEquipmentInfo* piece = getNewEquipInfo(position);
    return piece ? piece->id : 0;
}

const NewEquipTable* getOtherPlayerNewEquipInfo(PlayerId player) {
    auto found = OtherPlayerEquipDataTable->find(player);
    return found == OtherPlayerEquipDataTable->end() ? nullptr : &found->second;
}

void setNewEquipmentInfo(const Message& piece) { store(*NewEquipDataCenter, piece); }

void setOtherPlayerNewEquipmentInfo(PlayerId player, const MessageList& pieces) {
    NewEquipTable& table = (*OtherPlayerEquipDataTable)[player];
    // Pieces that the new reply does not list must not linger. Pointers to the player's former
    // records end here, and an empty reply leaves an empty table, not a missing one.
    table.clear();
    for (const Message& piece : pieces) store(table, piece);
}

BRIDGE_FUNCTION(getNewEquipIdByIndex);
