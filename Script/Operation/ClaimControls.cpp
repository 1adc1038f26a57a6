/*
 * Draws reward icons and claim buttons into rows of the centre's content, and keeps track of them
 * so that they can change when an activity's status or the player's holdings do. ClaimControls
 * files buttons and texts by activity id, and counters by activity id and reward number. Its
 * references to them are weak, so each is tested before use, as the content list may have been
 * emptied since. A tap goes through claim, which looks at the activity's status at that moment and
 * not at the time of drawing.
 */
#include "Script/Operation/ClaimControls.h"

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/Fairy/FairyLuaInterface.h"
#include "Script/FairyLayer/showTipWithDetails.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/Operation/ActivityMsg.h"
#include "host/engine/AspriteManager.h"
#include "host/services/ItemManager.h"
#include "host/services/UserData.h"

namespace {
// Currencies are read from the player's data, not from the item store; one that is not listed here
// counts as 0.
int64_t heldCurrency(int64_t itemId) {
    constexpr int kFragStoneItem = 416015, kSoulStoneItem = 416018;
    const UserInfo hero = UserData::GetUserInfo();
    switch (itemId) {
        case kCoinItem:
            return hero.m_gold;
        case kDiamondItem:
            return hero.m_diamond;
        case kFragStoneItem:
            return hero.m_fragStone;
        case kSoulStoneItem:
            return hero.m_soulStone;
        default:
            return 0;
    }
}

// Of an item, a companion or a currency.
int64_t heldCount(int64_t itemId) {
    constexpr int kCurrency = 6;
    // The currency test comes first, because the lookups below count only companions and stored
    // items.
    if (const Table::Row item = Items[itemId]; item && item.number("Type") == kCurrency) return heldCurrency(itemId);
    const int id = toInt(itemId);
    return G_GetIsFairyById(id) ? GetFairyCountById(id) : ItemManager::Get()->getItemNumberById(id);
}

void greyOut(Button& button) {
    auto grey = [] {
        return graylightWithCCSprite(frameOf(KUI_OPERAION_BIN, "map_ui_operation_FRAME_OPERATION_BUTTON"));
    };
    // grey() is called twice so that the normal and the pressed look each get a sprite of their
    // own.
    button.setImages(grey(), grey());
    button.setEnabled(false);
}

void claim(int activityId) {
    const Activity* activity = findActivity(activityId);
    // An activity that is not known is still requested; only one known to be claimed is held back.
    if (!activity || !activity->isClaimed()) sendCSGetActivityRewardReq(activityId);
}
}  // namespace

bool addRewardIcon(const Row& row, const std::string& place, int64_t itemId) {
    // Tested before anything is drawn, so that the caller can skip the count label too when this
    // gives false.
    if (!itemIcon(itemId)) return false;
    IconButton& icon = row.item("reward", place, {itemId, 0}, {.tip = showTipWithDetails, .count = ItemCount::never});
    icon.setImages(nullptr, frameOf(KUI_BIN, "map_ui_FRAME_ALCHEMY_ICON_CLICKED"));
    return true;
}

HtmlNode& beginContent(const Controls& centre, const std::string& titleLabel) {
    constexpr int kTitleTag = 1;
    UIScrollList& content = centre.list("CONTENTAREA_LIST1");
    content.clearChildrens();
    content.scrollToStart();
    const SheetFrame area = AspriteManager::getInstance()->getOneFrameAndPosition(
        KUI_OPERAION_BIN, "map_ui_operation_FRAME_OPERATION_BUY_TEXT");
    HtmlNode* title = HtmlNode::create(area.size.width);
    title->begin();
    putAtCentre(centre.nodeOf(titleLabel), title, 0, kTitleTag);
    return *title;
}

ClaimButton drawClaimButton(const Row& row, const ClaimFrames& frames, std::optional<int> activityId,
                            const std::string& text) {
    IconButton& button = row.button("claimBtn", frames.normal, {frames.normal, frames.pressed});
    // The row is captured by value, as the handler outlives this call. A tap on a row that is
    // scrolled out of view does nothing, and neither does one on a button without an activity.
    button.getMenuItem()->setTapHandler([row, activityId](MenuItem*) {
        if (activityId && row.isInView()) claim(*activityId);
    });
    return {button, row.label(frames.label, text, {.align = Align::centre})};
}

void ClaimControls::addButton(const Row& row, const ClaimFrames& frames, int activityId, const std::string& text,
                              bool enabled) {
    const ClaimButton drawn = drawClaimButton(row, frames, activityId, text);
    if (!enabled) greyOut(drawn.button);
    keepButton(activityId, drawn.button);
    shown_[activityId].button_label = &drawn.label;
}

void ClaimControls::keepInfo(int activityId, RIDUD::UILabelTTF& label, std::vector<std::string> infoStrList) {
    shown_[activityId].info_label = &label;
    shown_[activityId].infoStrList = std::move(infoStrList);
}

// The texts change only once the activity is claimed, but the button is turned off whatever the
// status, so the caller decides when to call this. An id that was never kept gets an empty entry
// from operator[] and gives false.
bool ClaimControls::disable(int activityId, const Activity& activity) {
    const Shown& shown = shown_[activityId];
    if (activity.isClaimed() && shown.button_label) {
        shown.button_label->setString("Claimed");
        // Index 2 is the text for the time after claiming; a shorter list leaves the label as it
        // is.
        if (shown.info_label && shown.infoStrList.size() > 2) shown.info_label->setString(shown.infoStrList[2]);
    }
    if (!shown.button_item) return false;
    if (activityId == kGrowthFundId)
        shown.button_item->setEnabled(false);  // it keeps the look that the layout gives it
    else
        greyOut(*shown.button_item.get());
    return true;
}

void ClaimControls::Counter::show(std::optional<int64_t> spent) const {
    if (!label) return;
    // A given spent amount takes the place of what the player holds, and a negative holding counts
    // as 0. With 5 needed, 3 is shown in red and 5 in green.
    const int64_t have = spent ? *spent : std::max<int64_t>(heldCount(needed.id), 0);
    label->setString((spent ? std::to_string(have) : amountText(have)) + "/" + amountText(needed.count));
    label->setColor(needed.count <= have ? kGreen : kRed);
}

void ClaimControls::addCounter(int activityId, int number, ItemPair needed, RIDUD::UILabelTTF& label,
                               std::optional<int64_t> spent) {
    (counters_[{activityId, number}] = {needed, &label}).show(spent);
}

// Walks the reward numbers up from 1 and stops at the first one missing, so counters must be added
// without gaps: with 1, 2 and 4 present, 4 is not reached. Numbers above ten are not refreshed
// either.
void ClaimControls::refreshCounters(int64_t activityId) {
    constexpr int kMostCounters = 10;
    for (int number = 1; number <= kMostCounters; ++number) {
        const auto found = counters_.find({activityId, number});
        if (found == counters_.end()) return;
        found->second.show(std::nullopt);
    }
}
