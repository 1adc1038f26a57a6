// Items with their counts, as the server lists them.
#pragma once
#include <vector>

#include "Script/GameConfig/Cells.h"
#include "runtime/protobuf/Message.h"

inline std::vector<ItemPair> readItems(const MessageList& wire) {  // of entries with `item_id` and `item_num`
    std::vector<ItemPair> items;
    for (const Message item : wire) items.push_back({item.number("item_id"), item.number("item_num")});
    return items;
}
