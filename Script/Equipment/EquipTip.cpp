/*
 * Builds the tip of a piece of equipment, section by section, in the shared TipMgr. The two
 * bridged functions gather what they know into an EquipTip, one from the item record at a position
 * and one from a bare id, and showEquipTip draws it without asking where it came from. The order
 * of the calls there is the order in which the sections are added. Fields left at their defaults
 * leave out the sections or lines that depend on them.
 */
#include "Script/Equipment/EquipTip.h"

#include <algorithm>
#include <span>

#include "Script/Common/Drawing.h"
#include "Script/Common/Numbers.h"
#include "Script/CommonDefine.h"
#include "Script/Enchase/Gems.h"
#include "Script/Equipment/EquipCost.h"
#include "Script/Equipment/EquipInfo.h"
#include "Script/Equipment/EquipSuit.h"
#include "Script/Equipment/TipStyle.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/Fairy/FairyConfigTable.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/GameConfig/ItemTables.h"
#include "host/services/DragonHeartManager.h"
#include "host/services/TipMgr.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"

namespace {
constexpr int kDragonHeart = 9;           // Part in EquipmentItems
constexpr int kDragonHeartHole = 417000;  // in the place of a gem's id

int partOf(int equipId) { return toInt(EquipmentItems[equipId].number("Part")); }

std::string levelLine(const EquipTip& piece) {
    // The level text is worked out for a player's level, so without one there is no line to build.
    if (piece.playerLevel == 0) return "";
    const std::string level = getEquipLevelStr(piece.equipId, piece.strengthenLevel, piece.playerLevel);
    return getEquipTypeById(piece.equipId) == kJewellery ? level : localized("M_EQUIPMENT_UPGRADELEVEL") + "  " + level;
}

// Basic values grow with strengthening: a value of 100 with a growth of 12 shows 160 at level 5.
// Locked ones keep their value and are listed even before they count.
void addAttributes(TipMgr& tip, const EquipTip& piece) {
    const EquipInfo& info = getEquipInfo(piece.equipId);
    for (const EquipInfo::Basic& basic : info.basicInfo)
        tip.add(getEquipAttrLine(basic.attribute, basic.valueAt(piece.strengthenLevel)), TipColorGreen, kTipNormal);
    for (const EquipInfo::Locked& locked : info.lockedInfo) {
        // The unlocking level itself already counts. Below it the line also names that level and
        // takes the inactive colour.
        const bool reached = piece.strengthenLevel >= locked.level;
        std::string line = getEquipAttrLine(locked.attribute, locked.value);
        if (!reached) line += fillText("(%s%d)", {localized("EQUIPMENT_LEVELUNLOCK_TIP"), locked.level});
        tip.add(line, activeColor(reached), kTipNormal);
    }
}

void addDragonHeart(TipMgr& tip, int order, std::span<const TipHole> holes) {
    constexpr std::pair<const char*, Color3> kOrders[] = {
        {"M_DRAGON_TIPS1", TipColorWhite}, {"M_DRAGON_TIPS2", TipColorOrange}, {"M_DRAGON_TIPS3", TipColorYellow}};
    // Orders count from 1, so order 2 takes the second entry. Any other number, such as the 0
    // passed when the order is not known, adds no such line.
    if (order >= 1 && order <= std::ssize(kOrders))
        tip.add(localized(kOrders[order - 1].first), kOrders[order - 1].second, kTipNormal);
    tip.add(localized("M_TITLE_ATTRIBUTE") + ":", TipColorOrange, kTipNormal);
    for (const TipHole& hole : holes) {
        if (hole.gemId != kDragonHeartHole) continue;
        std::string text = DragonHeartManager::Get()->getDragonHeartAttrDescValueStr(hole.attrKey, hole.attrValue);
        if (!text.empty()) tip.add(text, TipColorGreen, kTipNormal);
    }
}

void addGems(TipMgr& tip, std::span<const TipHole> holes) {
    // The limit is also held to the size of the list, because first() must not be asked for more
    // elements than the span has.
    for (const TipHole& hole : holes.first(std::min<size_t>(holes.size(), kGemHoles))) {
        const GemKind* kind = findGemKind(hole.gemId);
        const Table::Row gem = Items[hole.gemId];
        const std::string text = ItemManager::Get()->getAttributionText(hole.attrKey, hole.attrValue);
        // All three are needed for a line: a known kind for the icon, an item row for the colour,
        // and a text. A hole that lacks one of them is passed over.
        if (!kind || !gem || text.empty()) continue;
        if (Sprite* icon = frameOf(KICON_BIN, kind->tipFrame))
            tip.add(icon, "  " + text, qualityColor(gem.number("Quality")), kTipNormal);
    }
}

void addSuits(TipMgr& tip, const EquipTip& piece) {
    if (!IsSuitEquip(piece.equipId)) return;
    tip.add(localized("M_SET"), TipColorOrange, kTipNormal);
    // A set need not have a row for each of these numbers; the lookup gives 0 where there is none.
    // With rows for 2 and 4 only, two lines appear, each coloured by whether that row is active.
    for (int worn : {2, 3, 4})
        if (int suitId = getSuitIdByEquip(piece.equipId, worn))
            tip.add(getSuitDes(suitId), activeColor(piece.activeSuits.contains(suitId)), kTipNormal);
}

void addFetters(TipMgr& tip, const EquipTip& piece) {
    std::vector<int> owners = getFetterRelativeFairyByEquipId(piece.equipId);
    if (owners.empty()) return;
    tip.add(localized("M_TIPS_EQUIPMENT_4"), TipColorOrange, kTipSmall);
    // Nameless companions go before the loop, which relies on size() to tell a lone name and to
    // recognise the last one.
    std::erase_if(owners, [](int fairyId) { return getFairyBasicInfo(fairyId).name.empty(); });

    // Several names share one line, kept here between the rounds. For three companions the first
    // opens it, then follow a comma and the second name, a comma and the third; only that last
    // part passes true. A lone name is added as a whole line instead.
    TipLine* line = nullptr;
    for (size_t place = 0; place < owners.size(); ++place) {
        const std::string& name = getFairyBasicInfo(owners[place]).name;
        const Color3 color = activeColor(owners[place] == piece.wearerId);
        if (owners.size() == 1) {
            tip.add(name, color, kTipSmall);
        } else if (place == 0) {
            line = tip.addPart(name, color, kTipSmall);
        } else {
            tip.addPart(line, ",", TipColorGray, kTipSmall, false);
            tip.addPart(line, name, color, kTipSmall, place + 1 == owners.size());
        }
    }
}

void addStarPanel(TipMgr& tip, const EquipTip& piece, const ItemInfo& item) {
    // Tests whether a star level is given, not whether it is above 0: a piece with 0 stars still
    // gets its panel if it can be upgraded.
    if (!piece.starLevel || !ItemManager::Get()->getCouldUpgradeStar(piece.equipId)) return;
    const int stars = *piece.starLevel, limit = getEquipStarLimit(item.m_quality);
    tip.createStarTip();
    tip.addToStarLayer(item.m_name + localized("M_UPSTAR_9", stars, limit), qualityColor(item.m_quality), kTipTitle);
    tip.setStarNum(limit, stars);

    const Table::Row bonus = getEquipStarInfo(partOf(piece.equipId), item.m_quality, stars);
    auto raises = [&](const EquipAttribute& attribute) { return bonus.number(attribute.column) > 0; };
    // The heading is added only if at least one line will follow it.
    if (std::ranges::any_of(StarAttributes, raises))
        tip.addToStarLayer(localized("M_UPSTAR_10"), TipColorOrange, kTipNormal);
    for (const EquipAttribute& attribute : StarAttributes)
        if (raises(attribute))
            tip.addToStarLayer(getEquipAttrLine(attribute, bonus.number(attribute.column)), TipColorGreen, kTipNormal);

    // Lists the star sets that the piece's limit allows, not just those reached; the colour tells
    // which are active.
    for (int suitId : getStarSuitIds(limit))
        tip.addToStarLayer(getSuitDes(suitId), activeColor(piece.activeSuits.contains(suitId)), kTipNormal);
}

// A dragon heart keeps its holes itself; the gems of other equipment lie in a second record.
std::optional<std::vector<TipHole>> holesOf(const ItemRecord& slot, int position) {
    // The record with the gems lies as far into its own range as the piece does into the equipment
    // range: position kItemHeroEquip + 3 leads to kItemEnchaseEquip + 3.
    const ItemRecord* holder = partOf(slot.getItemId()) == kDragonHeart
                                   ? &slot
                                   : ItemManager::Get()->findItemByPos(position + kItemEnchaseEquip - kItemHeroEquip);
    // No list is different from an empty one: showEquipTip leaves out the section without a list,
    // while a dragon heart with an empty list still gets its heading.
    if (!holder || !holder->m_equipInfo) return std::nullopt;
    std::vector<TipHole> holes;
    // The hole numbers are not kept, so the order of this loop becomes the order of the list.
    for (const auto& [number, hole] : holder->m_equipInfo->getEquipHole())
        holes.push_back({hole.item_gem_id, hole.attr_key, hole.attr_value});
    return holes;
}

// Shows the tip of what lies at an item position, with its level, holes, wearer, sets and stars.
// An empty slot shows nothing.
void showEquipmentTipByPos(int position, float x, float y) {
    const ItemRecord* slot = ItemManager::Get()->findItemByPos(position);
    if (!slot || slot->isEmpty) return;
    const auto wearer = getUserFairyByPos(getFairyPosByEquipPos(position));
    showEquipTip({.equipId = slot->getItemId(),
                  .strengthenLevel = slot->itemLevel,
                  .playerLevel = UserData::GetUserLevel(),
                  .ownHoles = holesOf(*slot, position),
                  .wearerId = wearer ? wearer->fairyId : 0,
                  .activeSuits = slot->m_equipInfo ? slot->m_equipInfo->getSuitEquip() : std::set<int>(),
                  .starLevel = slot->starLevel,
                  .dragonHeartOrder = DragonHeartManager::Get()->getDragonHeartOrderExt(position)},
                 {x, y});
}

// With the id alone the strengthening level is 0, so the attributes show their starting values,
// and there are no holes, active sets or stars.
void showEquipmentTipById(int equipId, float x, float y) { showEquipTip({.equipId = equipId}, {x, y}); }
}  // namespace

void showEquipTip(const EquipTip& piece, Point at) {
    ItemManager& items = *ItemManager::Get();
    const ItemInfo* item = items.getItemInfoById(piece.equipId);
    // Tested before createTip, so that an unknown id does not begin a tip that would stay
    // unfinished.
    if (!item || !EquipmentItems[piece.equipId]) return;
    const bool dragonHeart = partOf(piece.equipId) == kDragonHeart;

    TipMgr& tip = *TipMgr::Get();
    // A dragon heart whose order is known has an icon that depends on that order; everything else
    // takes the ordinary item icon.
    tip.createTip(dragonHeart && piece.dragonHeartOrder
                      ? items.getDragonHeartIconSpriteById(piece.equipId, *piece.dragonHeartOrder)
                      : itemIcon(piece.equipId),
                  at);
    tip.add(item->m_name, qualityColor(item->m_quality), kTipTitle);
    tip.add(gradeText(*item), qualityColor(item->m_quality), kTipNormal);
    if (!dragonHeart) tip.add(levelLine(piece), TipColorOrange, kTipNormal);
    addAttributes(tip, piece);
    // The same holes are read in two ways: for a dragon heart as its own attributes, for other
    // equipment as gems.
    if (piece.ownHoles && dragonHeart)
        addDragonHeart(tip, piece.dragonHeartOrder.value_or(0), *piece.ownHoles);
    else if (piece.ownHoles)
        addGems(tip, *piece.ownHoles);
    addGems(tip, piece.otherHoles);
    addSuits(tip, piece);
    addFetters(tip, piece);
    addStarPanel(tip, piece, *item);
    tip.showEquipAwakeInfo();
    tip.addNodeDone();
}

// Maps an item position to a companion by cutting the positions into pages of kPositionsPerWearer.
// Pages 1 to 4 belong to the four companions in kWearers; page 0, positions before it and pages
// after 4 give 0.
int getFairyPosByEquipPos(int itemPosition) {
    constexpr int kWearers[] = {FAIRY_POS_START_BTL, FAIRY_POS_START_BTL + 1, FAIRY_POS_START_AST,
                                FAIRY_POS_START_AST + 1};
    // Each side is divided by itself, so pages begin at multiples of kPositionsPerWearer. Position
    // kItemHeroEquip + kPositionsPerWearer is on page 1 and gives FAIRY_POS_START_BTL.
    const int page = itemPosition / kPositionsPerWearer - kItemHeroEquip / kPositionsPerWearer;  // page 0 is the hero's
    return page >= 1 && page <= std::ssize(kWearers) ? kWearers[page - 1] : 0;
}

BRIDGE_FUNCTION(showEquipmentTipByPos);
BRIDGE_FUNCTION(showEquipmentTipById);
