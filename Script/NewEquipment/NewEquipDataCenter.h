// The two class-bound pieces ("badges") of the player and of the players they inspected. The records outlast a logout.
#pragma once
#include <map>
#include <vector>

#include "host/services/UserInfo.h"

class Message;
class MessageList;

struct NewEquipmentInfo {
    struct Attribute {
        int quality_id = 0;  // attribute key, for getAttributionText
        int64_t quality_value = 0;
    };
    int pos = 0;  // kNewEquipment + 1 or + 2
    int id = 0;
    int level = 0, maxLevel = 0;
    int unLockItemNum = 0;   // open stone slots
    bool is_unlock = false;  // whether the class attributes are in force
    std::vector<Attribute> masterAttrTable, warriorAttrTable, assassinAttrTable;
};
using NewEquipTable = std::map<int, NewEquipmentInfo>;  // by item position

// Null before the server told of the position. The record stays where it is: later replies fill it again.
const NewEquipmentInfo* getNewEquipInfo(int position);
int getNewEquipIdByIndex(int position);  // 0 without a record

// Null when the player was never asked about. The next reply about them replaces the records in the table.
const NewEquipTable* getOtherPlayerNewEquipInfo(PlayerId player);

std::vector<NewEquipmentInfo::Attribute> readBadgeAttributes(const MessageList& list);
void setNewEquipmentInfo(const Message& piece);
void setOtherPlayerNewEquipmentInfo(PlayerId player, const MessageList& pieces);
