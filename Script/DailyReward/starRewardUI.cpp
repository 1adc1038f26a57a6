// The three chests of each story chapter, which open with the stars gathered in it. The server keeps stars and chests.
#include <algorithm>

#include "Script/Common/Kit.h"
#include "Script/GameConfig/RewardTables.h"
#include "host/engine/Action.h"
#include "host/services/ItemManager.h"
#include "host/services/XLogicManager.h"

namespace {
constexpr int kChests = 3, kSlotsOfAChest = 4;
constexpr float kPopSeconds = 0.2f;

// The values are the status numbers of the server's reply and also the places in kCaptions, so
// neither their order nor their start at 0 may change alone.
enum class ChestState : int64_t { notReached, ready, claimed };

struct Pages {
    int64_t firstPage = 1;  // the chapter that an opening shows
    int MaxPage = 1;        // the last that the page buttons reach
};
RunState<Pages> pages;  // outlasts a logout

// The first chapter that has the id's digits anywhere in its list; the last chapter when none has.
int getCurrentPage(int64_t instanceId) {
    const std::string digits = std::to_string(instanceId);
    for (const Table::Row chapter : StarReward)
        if (chapter.text("raidID2").find(digits) != std::string_view::npos) return chapter.key();
    // The row count can stand for the last chapter only while the keys run from 1 without a gap.
    return StarReward.rowCount();
}

// The start scale is set before the action runs: 0 lets a reward grow into place, 3 lets the
// claimed mark shrink onto its chest.
void popFrom(float scale, Node& node) {
    node.setScale(scale, scale);
    node.runAction(scaleTo(kPopSeconds, 1, 1));
}

class starRewardUI : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        constexpr int kTouchPriority = -132;
        layout()->setTouchPriority(kTouchPriority);
        layout()->EnableModeless(true);
        area_.emplace(nodeOf("ItemContainer"), KUI_BIN, "map_ui_FRAME_STARREWARD_HUDONG_FRAM");
        onTap("closeBtn", [this] { destroy(); });
        onTap("leftBt", [this] { moveToPage(currentPage - 1); });
        onTap("rightBt", [this] { moveToPage(currentPage + 1); });
        for (int chest = 1; chest <= kChests; ++chest) onTap(numbered("bt", chest), [this, chest] { claim(chest); });
        // Both handlers are in place before moveToPage sends the first request, whose reply brings
        // the stars and the states of the chests.
        addMsgCallBack("CSInstanceStarRewardRsp", onStarsTold);
        addMsgCallBack("CSInstanceGetStarRewardRsp", onClaimAnswered);
        moveToPage(pages->firstPage);
    }

    void moveToPage(int64_t target) {
        // With a MaxPage of 5, a target of 6 becomes 5 and a target of 0 becomes 1. The button at
        // either end thus leads to the chapter already shown, and the next line returns without a
        // redraw or a request. The outer max gives 1 even if MaxPage is lower.
        const Table::Row chapter = StarReward[std::max<int64_t>(1, std::min<int64_t>(target, pages->MaxPage))];
        if (!chapter || chapter.key() == currentPage) return;
        // Set before the request goes out, because showing() compares each reply with it and drops
        // those of a page that was left.
        currentPage = chapter.key();
        label("fubenName").setString(localized(chapter.text("raidname")));
        showRewardItem(chapter);
        send_message("CSInstanceStarRewardReq", {{"instance_category", currentPage}});
    }

    void showRewardItem(Table::Row chapter) {
        area_->clear();
        // The slot counts on from chest to chest: 1 to 4, 5 to 8 and 9 to 12. A chest with two
        // rewards hides its last two slots, and rewards past the fourth aren't shown.
        for (int chest = 1, slot = 1; chest <= kChests; ++chest) {
            const std::vector<ItemPair> rewards = itemPairs(chapter.text(numbered("raiddrops", chest)));
            for (size_t place = 0; place < kSlotsOfAChest; ++place, ++slot) {
                setVisible(numbered("item", slot), place < rewards.size());
                if (place < rewards.size()) addReward(slot, rewards[place]);
            }
        }
    }

    void addReward(int slot, ItemPair reward) {
        constexpr int kTouchPriority = -136;
        IconButton& icon =
            area_->item(numbered("rewardIcon", slot), numbered("map_ui_FRAME_STARREWARD_REWARDICON", slot), reward,
                        {.count = ItemCount::never},
                        {.pressed = "map_ui_FRAME_ALCHEMY_ICON_CLICKED", .touchPriority = kTouchPriority});
        if (const ItemInfo* info = ItemManager::Get()->getItemInfoById(toInt(reward.id)); info && info->m_quality > 0)
            icon.setFrameSprite(ItemManager::Get()->getIconFrame(info->m_quality));
        popFrom(0, *icon.getCurrentNode());
        area_->label(numbered("map_ui_FRAME_STARREWARD_REWARDNUMBER", slot), amountText(reward.count),
                     {.size = 24, .align = Align::centre});
    }

    void showStarNumber(int64_t stars) {
        int chest = 0;
        // For a list of 5;10;15 and 12 stars the labels read 5/5, 10/10 and 12/15, the first two
        // in green. Stars beyond a threshold are cut off, and a fourth threshold would have no
        // label.
        for (const auto threshold : pieces(StarReward[currentPage].text("starneed"), ';') | std::views::take(kChests)) {
            const int64_t needed = toNumber(threshold);
            Label& progress = label(numbered("num", ++chest));
            progress.setString(fillText("%d/%d", {std::min(stars, needed), needed}));
            progress.setColor(stars >= needed ? kGreen : kWhite);
        }
    }

    void changeButtonState(int chest, ChestState state) {
        constexpr const char* kCaptions[] = {"Can't claim", "Claim", "Claimed"};
        // The state can come straight from a reply; an unknown number leaves the chest as it is
        // and doesn't reach the caption array as an index.
        if (state < ChestState::notReached || state > ChestState::claimed) return;
        button(numbered("bt", chest)).setEnabled(state == ChestState::ready);
        label(numbered("butttonLabel", chest)).setString(kCaptions[static_cast<size_t>(state)]);
        // The old mark goes first, since a chest can be told as claimed twice, by claim() and by a
        // later reply, and would otherwise carry two marks.
        Weak<Sprite>& mark = marks_[chest];
        if (mark) mark->removeFromParent();
        if (state == ChestState::claimed)
            mark = area_->picture(numbered("map_ui_FRAME_STARREWARD_TEXT_GOT", chest),
                                  frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_ALREADYGOT"));
    }

    // The chest looks claimed at once, and after a refusal too, until its chapter is shown again.
    void claim(int chest) {
        constexpr float kStampScale = 3;
        send_message("CSInstanceGetStarRewardReq", {{"instance_category", currentPage}, {"reward_type", chest}});
        // This also disables the button, so a second tap sends no second request while the answer
        // is on its way.
        changeButtonState(chest, ChestState::claimed);
        if (Sprite* mark = marks_[chest].get()) popFrom(kStampScale, *mark);
    }

    // The screen, while it shows the chapter of the reply.
    static std::shared_ptr<starRewardUI> showing(const Message& reply) {
        // A reply for chapter 2 that arrives when the player has turned to chapter 3 gives null,
        // as does one that finds the screen closed. Chapter 0 is ruled out because currentPage
        // starts with it.
        auto screen = findScreen<starRewardUI>();
        const int64_t chapter = reply.number("instance_category");
        return screen && chapter != 0 && screen->currentPage == chapter ? screen : nullptr;
    }

    static bool onStarsTold(const Message& reply) {
        const auto screen = showing(reply);
        if (!screen) return false;
        screen->showStarNumber(reply.number("stars"));
        screen->changeButtonState(1, ChestState{reply.number("one_status")});
        screen->changeButtonState(2, ChestState{reply.number("two_status")});
        screen->changeButtonState(3, ChestState{reply.number("three_status")});
        return true;
    }

    static bool onClaimAnswered(const Message& reply) {
        constexpr int kClaimed = 0, kRefused = 1;
        if (!showing(reply)) return true;
        if (reply.number("status") == kClaimed) ShowMessage("Successfully claimed!");
        if (reply.number("status") == kRefused) ShowMessage("Claim Failed!");
        return true;
    }

    int currentPage = 0;
    std::optional<Row> area_;            // holds the rewards and the marks
    std::map<int, Weak<Sprite>> marks_;  // of the claimed chests
};

const ScreenStyle starRewardUI::style{.tag = UITagTable::starRewardUI,
                                      .file = "starReward",
                                      .layout = "starRewardUI",
                                      .zOrder = 30,
                                      .closesOn = ClosesOn::layerCloseAndDisconnect,
                                      .watchesForTheRun = true};

const Route route{UITagTable::starRewardUI, [] { openScreen<starRewardUI>(); }};

void showStarRewardUI(std::optional<int64_t> instanceId) {
    constexpr int kFirstInstance = 200101;
    // The limit has to be known before the screen opens, since InitLayer clamps its first page
    // with it. Without an id it is the chapter found for 200101.
    pages->MaxPage = getCurrentPage(instanceId.value_or(kFirstInstance));
    openScreen<starRewardUI>();
}

void setFirstPageNum(int64_t page) { pages->firstPage = page; }  // the opening brings it into range

void sendCheckInstanceStarRewardReq() { send_message("CSChkInstanceStarRewardReq", {}); }

void starRewardUIShowtip(bool chestWaits) {
    const Controls instanceList = Controls::of("InstanceList");
    if (!instanceList.layout()) return;
    Button& button = instanceList.button("BUTTON_SHOW_STAR_REWARD");
    if (chestWaits)
        button.ShowRotateEffect();
    else
        button.HideRotateEffect();
    XLogicManager::sharedManager()->setHasStarReward(chestWaits);
}

// One reply settles both the turning effect on the button and the chapter that the next opening
// shows.
bool onChecked(const Message& reply) {
    starRewardUIShowtip(reply.flag("all_or_nothing"));
    setFirstPageNum(reply.number("last_raid_id"));
    return true;
}
}  // namespace

BRIDGE_FUNCTION(showStarRewardUI);
BRIDGE_FUNCTION(setFirstPageNum);
BRIDGE_FUNCTION(sendCheckInstanceStarRewardReq);
BRIDGE_FUNCTION_AS("setIsOpenRewardBtn", [] {});  // the host tells it, and nothing depends on it

// The check may be answered while the screen is closed, so its handler belongs to the module and
// not to InitLayer.
MODULE_WITH(kRouterModule, "Script/UILayer/starRewardUI") {
    onMessage(module, "CSChkInstanceStarRewardRsp", onChecked);
}
