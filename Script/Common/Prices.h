// Currencies, lists of items in table cells and messages, and what priced actions cost.
#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

#include "Script/GameConfig/Cells.h"

class Message;
class MessageList;

inline constexpr int kCoinItem = 416001, kDiamondItem = 416002;

std::vector<ItemPair> itemPairs(std::string_view list);  // of "416015/10;416001/500"; "0" has none

// The protocol has two records for an item with its count.
ItemPair readItem(const Message& record);                  // of `item_id` and `item_num`
std::vector<ItemPair> readItems(const MessageList& wire);  // of a list of those
ItemPair readIdAndNum(const Message& record);              // of `id` and `num`

// From `FromItems` of the row of ExchangeParameter; 0 without the row or without such a price.
int64_t priceOf(int64_t exchangeId);  // the count of the first item, whichever that is
int64_t priceOf(int64_t exchangeId, int64_t itemId);
