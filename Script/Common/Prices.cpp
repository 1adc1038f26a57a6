/*
 * Reads items with their counts from table cells and protocol records, and finds prices in the
 * same kind of cell. A missing exchange row reads as an empty cell, so the price functions need no
 * case of their own for it.
 */
#include "Script/Common/Prices.h"

#include "Script/GameConfig/ExchangeParameter.h"
#include "runtime/protobuf/Message.h"

namespace {
std::string_view fromItems(int64_t exchangeId) {
    const Table::Row row = ExchangeParameter[exchangeId];
    return row ? row.text("FromItems") : "";
}
}  // namespace

std::vector<ItemPair> itemPairs(std::string_view list) {
    std::vector<ItemPair> pairs;
    // A piece whose id comes out as 0 is dropped.
    for (std::string_view piece : pieces(list, ';'))
        if (const ItemPair pair = toItemPair(piece); pair.id != 0) pairs.push_back(pair);
    return pairs;
}

ItemPair readItem(const Message& record) { return {record.number("item_id"), record.number("item_num")}; }
ItemPair readIdAndNum(const Message& record) { return {record.number("id"), record.number("num")}; }

std::vector<ItemPair> readItems(const MessageList& wire) {
    std::vector<ItemPair> items;
    for (const Message item : wire) items.push_back(readItem(item));
    return items;
}

int64_t priceOf(int64_t exchangeId) { return toItemPair(fromItems(exchangeId)).count; }

int64_t priceOf(int64_t exchangeId, int64_t itemId) {
    // The first pair with the id decides; later ones are not added to it. In
    // "416015/10;416001/500" item 416001 costs 500.
    for (const ItemPair& pair : itemPairs(fromItems(exchangeId)))
        if (pair.id == itemId) return pair.count;
    return 0;
}
