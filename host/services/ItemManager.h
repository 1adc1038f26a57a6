// The player's items by position, and what is the same for all items of an id.
#pragma once
#include <functional>
#include <map>
#include <set>
#include <string>
#include <unordered_map>

#include "host/engine/Node.h"
#include "host/services/Constants.h"
#include "host/services/ItemRecord.h"

class ItemManager {
public:
    static ItemManager* Get();
    // Null when nothing is known of the position; an empty slot gives a record with isEmpty.
    ItemRecord* findItemByPos(int position);
    ItemInfo* getItemInfoById(int itemId);           // null for an unknown id
    int getItemNumberById(int itemId) const;         // how many the player holds, worn ones included
    int getItemNumberInOnlyInBag(int itemId) const;  // without worn ones
    int getHeroWeaponId();                           // 0 without a weapon
    bool getCouldUpgradeStar(int itemId) const;      // whether that equipment takes stars
    void checkBagEmptyItemNum() const;               // called when the city-defence list opens

    // A new icon each call; null for an unknown id. The stand-in's picture reads "item 416001".
    Sprite* getIconSpriteById(int itemId, int starLevel = 0);
    Sprite* getDragonHeartIconSpriteById(int itemId, int order);
    Sprite* getIconFrame(int quality) const;                                      // around an icon, or null
    void showSpriteParticleEffect(Sprite* icon, int itemId, Point centre) const;  // the item's own effect
    Color3 getLabelColorByQuality(int quality) const;                             // name colour of an item
    Color3 getFairyLabelColorByQuality(int quality) const;                        // and of a companion
    std::string getAttributionText(int attrKey, double value) const;              // "" when it has none: skip the line

    void showItemTipsById(int itemId, Point at);  // the host's own tip, at a screen point
    void showItemTipsByPos(int position, Point at);
    // The two buttons of the tip just shown, this class's or TipMgr's.
    void setTipLuaHander(std::function<void()> left, const std::string& leftText, bool leftShown,
                         std::function<void()> right, const std::string& rightText, bool rightShown);

    // ---- only in the stand-in

    static constexpr int kBagPlaces = 200;     // the hero's bag lies at the positions from 1
    static constexpr int kGardenPlot = 10000;  // + 1 to 5

    // As the server's word does: puts a fresh record there, and tells the logic where the host does. An id or a count
    // of 0 empties the slot. Gives the record, to be filled further; null for an unknown position or id.
    ItemRecord* setItem(int position, int itemId, int64_t count);
    // Makes that all which the hero's bag holds of the item. False for an unknown id and when the bag is full.
    bool setItemNumber(int itemId, int number);
    bool moveStone(int from, int to);  // the two slots change contents; false unless both are open to stones
    void clear();                      // the player has left

private:
    struct Slot {
        ItemRecord record;
        EquipData equipment;
    };
    bool takesStones(int position);
    ItemRecord* store(int position, int itemId, int64_t count);
    int count(int itemId, bool withWorn) const;
    bool showTip(int itemId, const ItemRecord* record, Point at);

    std::map<int, Slot> slots_;                         // by position
    std::unordered_map<int, std::set<int>> positions_;  // by item id
    std::unordered_map<int, ItemInfo> infos_;           // those that were asked for
};
