/*
 * Turns the server's panel message into lists of offers once, at construction, and then answers
 * lookups by feature and slot. Only the order in which the message lists them ties an offer to its
 * numbers. What find returns points into those lists, so a caller can change an offer in place but
 * must not keep the pointer beyond them.
 */
#include "Script/FunctionPreview/PreviewOffers.h"

#include "Script/Common/Prices.h"
#include "runtime/protobuf/Message.h"

namespace {
// An empty list gives item 0 with count 0, so an offer sent without a discount gets price 0.
ItemPair firstOf(const MessageList& items) { return items.empty() ? ItemPair{} : readItem(items[0]); }

PreviewOffer readOffer(const Message& offer) {
    // This one item gives both the currency and the full price; of the discounted item only the
    // count is used.
    const ItemPair full = firstOf(offer.messages("from_item"));
    return {.index = offer.number("index"),
            .goods = firstOf(offer.messages("to_item")),
            .currency = full.id,
            .fullPrice = full.count,
            .price = firstOf(offer.messages("from_item_discount")).count,
            .bought = offer.flag("flag")};
}
}  // namespace

PreviewOffers::PreviewOffers(const Message& panelInfo) {
    for (const Message feature : panelInfo.messages("infos")) {
        // A feature without items still gets its empty list, so that the features after it keep
        // their numbers.
        auto& offers = byFeature_.emplace_back();
        for (const Message offer : feature.messages("items")) offers.push_back(readOffer(offer));
    }
}

PreviewOffer* PreviewOffers::find(int feature, int slot) {
    // Both numbers count from 1: feature 1, slot 2 is byFeature_[0][1], while 0 or one past the
    // end gives null.
    if (feature < 1 || feature > std::ssize(byFeature_)) return nullptr;
    auto& offers = byFeature_[feature - 1];
    return slot >= 1 && slot <= std::ssize(offers) ? &offers[slot - 1] : nullptr;
}
