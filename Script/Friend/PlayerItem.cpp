/*
 * Turns the server's description of one item into a PlayerItem, field by field. create reads the
 * common fields itself and hands the nested equip_info and ss_info to helpers only when the
 * message carries them, so an unset optional means an item without that part. Nothing is kept
 * here: the caller owns the value it gets.
 */
#include "Script/Friend/PlayerItem.h"

#include "Script/Common/Numbers.h"
#include "runtime/protobuf/Message.h"

namespace {
PlayerEquipBase readEquipment(const Message& wire) {
    PlayerEquipBase equipment;
    equipment.cost_levelup = wire.number("cost_levelup");
    for (const Message& next : wire.messages("incr_attr_next_lv"))
        equipment.nextAttrTable.push_back({toInt(next.number("key")), next.number("value")});
    // The holes keep the order of the message, which the readers of holeTable go by; sorting them
    // here would break that.
    for (const Message& hole : wire.messages("equip_holes"))
        equipment.holeTable.push_back({.holeIndex = toInt(hole.number("hole_index")),
                                       .gemId = toInt(hole.number("item_gem_id")),
                                       .attrKey = toInt(hole.number("attr_key")),
                                       .attrValue = hole.number("attr_value"),
                                       .attrValueMin = hole.number("attr_min_v"),
                                       .attrValueMax = hole.number("attr_max_v")});
    // A set, so an id that is sent twice counts once.
    for (int64_t suit : wire.numbers("rel_ids")) equipment.suitActivationTable.insert(toInt(suit));
    return equipment;
}

PlayerAlchemyBase readAlchemy(const Message& wire) {
    // A missing consume becomes nullopt and not 0, so that the highest level can't be taken for
    // one that costs nothing.
    return {wire.has("consume") ? std::optional(wire.number("consume")) : std::nullopt, wire.number("convert")};
}
}  // namespace

PlayerItem PlayerItem::create(const Message& wire) {
    PlayerItem item;
    item.pos = toInt(wire.number("pos"));
    item.itemId = toInt(wire.number("item_id"));
    item.itemNum = wire.number("item_num");
    item.itemLevel = toInt(wire.number("item_level"));
    // The stars travel inside equip_info but are kept on the item itself, apart from equipInfo.
    item.starLevel = toInt(wire.message("equip_info").number("stars"));
    for (const Message& line : wire.messages("item_attrs"))
        item.itemAttrTable.push_back({.attrKey = toInt(line.number("attr_key")),
                                      .basicValue = line.number("attr_basic_value"),
                                      .intensifyValue = line.number("attr_intensify_value"),
                                      .genValue = line.number("attr_gem_value")});
    if (wire.has("equip_info")) item.equipInfo = readEquipment(wire.message("equip_info"));
    if (wire.has("ss_info")) item.ss_info = readAlchemy(wire.message("ss_info"));
    return item;
}
