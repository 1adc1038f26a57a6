/*
 * Holds what the host last reported about exploration and answers the screens from that and from
 * the tables. A reward is gathered over several calls: PushExploreBasicRewardInfo begins it,
 * PushExploreOtherRewardInfo adds the items, and ExploreRewardCommit shows it and moves the hero
 * to the next map. The state is stored before a screen is refreshed, because the screens read it
 * back through this data center.
 */
#include "Script/SpriteElfExplore/ElfExploreDataCenter.h"

#include <algorithm>

#include "Script/Common/ItemSlot.h"
#include "Script/Common/Numbers.h"
#include "Script/Common/Texts.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/GameConfig/Localization.h"
#include "Script/SpriteElf/ElfConfig.h"
#include "Script/SpriteElf/LuaSpriteElfDataCenter.h"
#include "Script/SpriteElfExplore/ElfExploerLayer.h"
#include "Script/SpriteElfExplore/ExchangeElfLayer.h"
#include "host/services/ElfServices.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

const Table Explore{"Explore", "Explore"};

namespace {
// It comes in pieces: the numbers, then each item, then the commit.
struct Reward {
    int64_t map_id = 0;  // where the hero is afterwards
    int64_t add_coin = 0, add_exp = 0, add_exploit = 0;
    std::vector<ItemPair> rewards = {};  // items and elves
};

struct Exploration {
    int64_t MapId = 0, ExploreLeftTimes = 0;
    Reward ExploreReward;
};
RunState<Exploration> exploration;  // outlasts a logout

// A gain of 0 gives an empty text, so rewardText can join the parts without asking which are
// present.
std::string gainText(const char* caption, int64_t amount) {
    return amount == 0 ? "" : localized(caption) + " *" + std::to_string(amount);
}

// An elf is named without its count. An item that has no name shows its id instead: id 7 with
// count 3 becomes "7*3".
std::string itemText(ItemPair item) {
    if (TellIsElfId(item.id)) return GetLuaLocalization("ELF_NAME") + " " + GetOneElfName(toInt(item.id));
    const std::string name = itemName(item.id);
    return (name.empty() ? std::to_string(item.id) : name) + "*" + std::to_string(item.count);
}

// Stays empty when nothing was gained, and then ExploreRewardCommit shows no message.
std::string rewardText(const Reward& reward) {
    std::string text = gainText("S_Coin_content", reward.add_coin) + gainText("S_Exp_content", reward.add_exp) +
                       gainText("S_Exploit_content", reward.add_exploit);
    for (ItemPair item : reward.rewards) text += "  " + itemText(item);
    return text;
}

// The first recipe of the exchange type that yields the elf wins. The empty row returned otherwise
// tests as false, which both callers rely on.
Table::Row exchangeRecipeOf(int elfId) {
    constexpr int kElfExchange = 5;
    if (!TellIsElfId(elfId)) return {};
    for (Table::Row recipe : ExchangeItems)
        if (recipe.number("Type") == kElfExchange && toItemPair(recipe.text("ToItems")).id == elfId) return recipe;
    return {};
}

void PushExploreMapIdToData(int type, int64_t mapId) {
    // The new id is stored in any case, but the map is redrawn only after a paid refresh that
    // really changed it. Going from 3 to 4 with another type just stores 4.
    if (std::exchange(exploration->MapId, mapId) != mapId && type == ElfExploreManger::kPaidRefresh)
        refreshExplorationMap();
}

void PushExploreBasicRewardInfo(int64_t map_id, int64_t add_coin, int64_t add_exp, int64_t add_exploit) {
    // Assigning the whole Reward also empties its item list. This call must therefore come before
    // the items, or they would pile up on those of the last reward.
    exploration->ExploreReward = {map_id, add_coin, add_exp, add_exploit};
}

void PushExploreOtherRewardInfo(int64_t item_id, const Value& /*item_level*/, int64_t item_num) {
    exploration->ExploreReward.rewards.push_back({item_id, item_num});
}

// The reward stays, so a second commit shows it again.
void ExploreRewardCommit() {
    const Reward& reward = exploration->ExploreReward;
    if (std::ranges::any_of(reward.rewards, TellIsElfId, &ItemPair::id)) refreshExplorationElves();
    if (const std::string text = rewardText(reward); !text.empty()) ShowMessage(text);
    // Must precede the refresh, since FreshRightPanel reads MapId(). The redraw happens even if
    // the id is the same, as an elf just won ends the encounter on that map.
    exploration->MapId = reward.map_id;
    refreshExplorationMap();
}

void PushExploreLeftNums(int64_t leftNums) {
    exploration->ExploreLeftTimes = leftNums;
    refreshExplorationTries();
}

void PushExchangeElfRet(int elfId) {
    // The state is set first because the refreshed panel asks the elf data whether the hero has
    // this elf.
    LuaSpriteElfDataCenter::get().SetFairyState(elfId, ElfState::newlyGot);
    refreshExchangeElfLayer();
}
}  // namespace

namespace ElfExploreDataCenter {
int64_t MapId() { return exploration->MapId; }
int64_t ExploreLeftTimes() { return exploration->ExploreLeftTimes; }

// For "1/2003" the slash is at 1: the part before it gives choice 1, the part after it elf 2003. A
// cell without a slash, or with nothing before it, means no encounter.
std::optional<Encounter> GetMapElfIdAndEventId(int64_t mapId) {
    const std::string_view cell = Explore[mapId].text("UI_ID");
    const size_t slash = cell.find('/');
    if (slash == cell.npos || slash == 0) return std::nullopt;
    const Encounter encounter{toNumber(cell), toInt(toNumber(cell.substr(slash + 1)))};
    if (LuaSpriteElfDataCenter::get().IsOneElfExistInElfDataTable(encounter.elfId)) return std::nullopt;
    return encounter;
}

// The request carries the key of the recipe, not the id of the elf.
void SendExchangeElfMessagge(int elfId) {
    if (const Table::Row recipe = exchangeRecipeOf(elfId)) ElfExploreManger::Get()->SendExchangeElfReq(recipe.key());
}

std::optional<int64_t> GetExchangeElfUnLockLevel(int elfId) {
    const Table::Row recipe = exchangeRecipeOf(elfId);
    return recipe ? std::optional(recipe.number("Level")) : std::nullopt;
}
}  // namespace ElfExploreDataCenter

BRIDGE_FUNCTION(PushExploreMapIdToData);
BRIDGE_FUNCTION(PushExploreBasicRewardInfo);
BRIDGE_FUNCTION(PushExploreOtherRewardInfo);
BRIDGE_FUNCTION(ExploreRewardCommit);
BRIDGE_FUNCTION(PushExploreLeftNums);
BRIDGE_FUNCTION(PushExchangeElfRet);
BRIDGE_FUNCTION_AS("ElfExploreDataCenter.PushExploreNums", ShowExploreResfashNumsInfoPanel);  // nothing reads its count
