// An item of another player, as the server describes it.
#pragma once
#include <cstdint>
#include <optional>
#include <set>
#include <vector>

class Message;

struct PlayerItemAttr {
    int attrKey = 0;
    int64_t basicValue = 0, intensifyValue = 0, genValue = 0;  // its own, from strengthening, from gems
};

struct PlayerEquipNextAttr {
    int attrKey = 0;
    int64_t attrValue = 0;
};

struct PlayerEquipHole {
    int holeIndex = 0;
    int gemId = 0;  // 0: empty
    int attrKey = 0;
    int64_t attrValue = 0, attrValueMin = 0, attrValueMax = 0;
};

struct PlayerEquipBase {
    int64_t cost_levelup = 0;
    std::vector<PlayerEquipNextAttr> nextAttrTable;  // what the next level adds
    std::vector<PlayerEquipHole> holeTable;          // readers go by this order, not by holeIndex
    std::set<int> suitActivationTable;               // the active set bonuses
};

struct PlayerAlchemyBase {
    std::optional<int64_t> consume;  // what the next level takes; none at the highest
    int64_t convert = 0;
};

struct PlayerItem {
    int pos = 0;
    int itemId = 0;
    int64_t itemNum = 0;
    int itemLevel = 0;  // of its strengthening
    int starLevel = 0;
    std::vector<PlayerItemAttr> itemAttrTable;
    std::optional<PlayerEquipBase> equipInfo;
    std::optional<PlayerAlchemyBase> ss_info;

    static PlayerItem create(const Message& wire);  // from the server's UserItem
};
