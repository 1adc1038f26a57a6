/*
 * Shows another player's equipment and companions page by page, put together from replies that
 * arrive separately. InitLayer or GetPlayerIDInfo names the player; inspect then starts a fresh
 * Inspection, sends the requests and sees that a poll is running. The poll fills the header once
 * the user record is there, then the companion strip, the models and the new equipment as their
 * data come, and stops when the last two are done. From then on a change of page runs showPage,
 * which refills the slots and panels. The bridge functions and reply callbacks hold no view and
 * look up the open one.
 */
#include "Script/Friend/OtherPlayerEquipLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Equipment/EquipMsg.h"
#include "Script/Fairy/FairyContactInfoLayer.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/Fairy/FairyGetwayLayer.h"
#include "Script/Fairy/FairyMessage.h"
#include "Script/FairyLayer/FairyInfoLayer.h"
#include "Script/Friend/OtherPlayerPages.h"
#include "Script/Friend/OtherPlayerPanels.h"
#include "Script/Friend/OtherPlayerSlots.h"
#include "Script/Friend/PlayerItemCenter.h"
#include "Script/NewEquipment/NewEquipDataCenter.h"
#include "Script/NewEquipment/NewEquipStone.h"
#include "Script/NewEquipment/NewEquipTip.h"
#include "Script/PeakArena/PeakArenaRankLayer.h"
#include "host/services/CallNativeFuncManager.h"

namespace {
using namespace OtherPlayerPanels;

// A hundredth of a second, so a part appears almost as soon as its data are stored.
constexpr float kPollInterval = 0.01f;
constexpr int kSwipeDistance = 10;  // from which a touch turns the page

class OtherPlayerEquipLayer : public Screen {
public:
    static const ScreenStyle style;
    std::optional<Point> peakRankinstance;  // where the list of the peak arena stood, when the player came from there

    // Nothing of the player before may stay, so the layout is built anew.
    void GetPlayerIDInfo(PlayerId player) {
        // The first player needs no rebuild, because InitLayer has bound a layout that nothing has
        // filled yet. For a later one the new controls come without handlers, so bindControls has
        // to follow the load.
        if (shown_) {
            loadLayout(style.file, style.layout);
            bindControls();
        }
        PlayerItemCenter::setSelectedPlayer(player);
        inspect(player);
    }

    void offerWaysToGet() const {
        // Zero means that no tip with an item has been opened for this player, so there is nothing
        // to look up.
        if (shown_ && shown_->selectEquipId != 0) openFairyGetWayLayer(shown_->selectEquipId);
    }

private:
    // How far the view of one player has come.
    struct Inspection {
        PlayerId userId;
        std::optional<UserInfo> record{};  // with it the header is filled
        bool getUserItemFlag = false;
        bool isFairyInit = false, isModelInit = false, isNewEquipInit = false;
        int selectEquipId = 0;  // of the last tip
        OtherPlayerAttrPanel attrPanel{};
        OtherPlayerStrip strip{};
    };

    void InitLayer() override {
        bindControls();
        // A screen opened through callCreateFunc may have no player yet. It then stays without an
        // Inspection until setPlayerIDInfo names one.
        if (const auto player = PlayerItemCenter::getSelectedPlayer()) {
            resetOtherPlayerFairys(*player);
            inspect(*player);
        }
    }

    void onClosed(CloseWay) override { PlayerItemCenter::setSelectedPlayer(std::nullopt); }

    void bindControls() {
        onTap("closeBt", [this] {
            // Read at the tap, since openOtherPlayerEquipLayer sets the offset after the controls
            // are bound.
            if (peakRankinstance) openPeakArenaRankLayer(peakRankinstance);
            destroy();
        });
        onTap("fairyInfoBt", [this] { showInfoOfPage(); });
        onTap("alchemyLeftBt", [this] { showPlayerAlchemy(*this, false); });
        onTap("alchemyRightBt", [this] { showPlayerAlchemy(*this, true); });
        for (int slot = 1; slot <= OtherPlayerEquipBt::count; ++slot)
            onTap(OtherPlayerEquipBt::of(*this, slot), [this, slot] { tapEquipSlot(slot); });
        for (int slot = 1; slot <= OtherPlayerAlchemyEquipBt::count; ++slot)
            onTap(OtherPlayerAlchemyEquipBt::of(*this, slot), [this, slot] {
                if (shown_) OtherPlayerAlchemyEquipBt::ShowTips(*this, shown_->userId, getCurrentPage(), slot);
            });
        showPictureFile(picture("fairyNonePic"), "UI/ui_fairy_lock.png");
        showPictureFile(picture("fairyBgPic"), "UI/ui_fairy_friend.png");
        setVisible({"fairyNonePic", "fairyBgPic"}, false);
        setVisible("attributeContainer", true);
        models().setTouchStolenDistance(kSwipeDistance);
        OtherPlayerAlchemyEquipBt::dress(*this);
        showPlayerAlchemy(*this, false);
    }

    // Replacing shown_ resets the flags, the panel and the strip at once, so each part is filled
    // again for the new player. The poll reads *shown_ on every run, so one that is still going
    // serves the new player without a restart.
    void inspect(PlayerId player) {
        shown_ = Inspection{.userId = player};
        SendMsg(player);
        if (!updateUserFunc_) updateUserFunc_ = every(kPollInterval, [this] { buildWhatHasArrived(*shown_); });
    }

    static void SendMsg(PlayerId player) {
        // The poll takes any record with hit points for the answer, so the one held from before
        // has to go before the request is sent.
        UserData::Get()->removeOtherUser(player);
        setGetUserItemCallback(onItems);
        setGetUserAttrCallback(onAttributes);
        sendGetUserItemInfo(player);
        sendCSGetUserAttributesReq(player);
        sendCSGetUserInfoReq(player);
        sendGetFairyListReq(player.getID(), player.getRegTime(), player.getChannel());
        sendNewEquipmentReq(player);
    }

    // The owner is compared because a late reply may belong to a player viewed before. The flag is
    // all that is set here; the next poll reads the items.
    static void onItems(PlayerId owner) {
        const auto view = findScreen<OtherPlayerEquipLayer>();
        if (view && view->shown_ && view->shown_->userId == owner) view->shown_->getUserItemFlag = true;
    }

    // This may come before the user record. setEffectiveness then adds the power row itself, and
    // setUserInfo later builds the whole list anew.
    static void onAttributes() {
        if (const auto view = findScreen<OtherPlayerEquipLayer>(); view && view->shown_)
            view->shown_->attrPanel.setEffectiveness(view->list("attributeList"), view->shown_->userId);
    }

    // The host's record, the roster and the new equipment come without a notice.
    void buildWhatHasArrived(Inspection& shown) {
        if (!shown.record) setUserInfo(shown);
        if (!shown.record) return;
        // Until onItems raises the flag, the items count as absent even if the store still holds
        // some from an earlier visit.
        const PlayerTotalItem* items = shown.getUserItemFlag ? getPlayerItems(shown.userId) : nullptr;
        const NewEquipTable* newEquipment = getOtherPlayerNewEquipInfo(shown.userId);
        if (!shown.isFairyInit && getOtherPlayerFairyList(shown.userId)) initFairyList(shown);
        // The strip must come first: the page handler looks up its buttons, and buttonOf throws
        // while there are none. The items are needed for the weapon of the hero's model.
        if (!shown.isModelInit && shown.isFairyInit && items) initModelPage(shown, *items);
        if (!shown.isNewEquipInit && newEquipment && items) initNewEquip(shown, *newEquipment);
        // isModelInit implies isFairyInit, so these two flags cover all the parts.
        if (shown.isModelInit && shown.isNewEquipInit) stop(updateUserFunc_);
    }

    void setUserInfo(Inspection& shown) {
        const auto record = UserData::Get()->GetUserInfo(shown.userId);
        // A record without hit points counts as not yet filled. It is not kept, and the next poll
        // looks again.
        if (!record || record->total_hp == 0) return;
        shown.record = record;
        showHeader(*this, *record);
        OtherPlayerAlchemyEquipBt::setUserLevel(*this, record->level);
        shown.attrPanel.setUserInfo(list("attributeList"), shown.userId, *record);
    }

    void initFairyList(Inspection& shown) {
        shown.isFairyInit = true;
        shown.strip.initFairyList(list("fairyList"), shown.userId, *shown.record);
        for (int number = 0; number < OtherPlayerPage::count; ++number)
            onTap(shown.strip.buttonOf(number), [this, number] {
                // select gives false for the button that is already lit, so a second tap on it
                // doesn't move the pages.
                if (shown_->strip.select(number)) models().moveToPage(number);
            });
    }

    void initModelPage(Inspection& shown, const PlayerTotalItem& items) {
        shown.isModelInit = true;
        createModels(models(), shown.userId, shown.record->type, items.weaponId());
        models().setPageChangeHandler(whileOpen([this](int number) {
            showPage(number);
            shown_->strip.FairyListAutoWithPage(list("fairyList"), number);
            CallNativeFuncManager::Get()->SetRankLayerVipFlgVisible(number == OtherPlayerPage::hero);
        }));
        // createModels moves to the hero's page before the handler is set, so the first page has
        // to be filled by a direct call.
        showPage(OtherPlayerPage::hero);
    }

    void initNewEquip(Inspection& shown, const NewEquipTable& pieces) {
        shown.isNewEquipInit = true;
        for (int index = 1; index <= kBadges; ++index) {
            IconButton& slot = iconButton(numbered("newBt", index));
            onTap(slot, [player = shown.userId, index](MenuItem* tapped) {
                showOtherPlayerNewEquipTip(player, index, tapped->getMenuNode()->getTouchPoint());
            });
            // The table is keyed by position: the piece for newBt2 is looked up at kNewEquipment +
            // 2. Without an entry the slot keeps the look the layout gave it, but its tap is bound
            // all the same.
            if (const auto piece = pieces.find(kNewEquipment + index); piece != pieces.end())
                showNewEquip(slot, index, piece->second.id, shown.record->type);
        }
    }

    // Runs from initModelPage on, and the poll gets there with a record in hand, so the record is
    // read without a check.
    void showPage(int number) {
        OtherPlayerEquipBt::setEquipIndex(*this, shown_->userId, number);
        OtherPlayerAlchemyEquipBt::setAlchemyIndex(*this, shown_->userId, shown_->record->level, number);
        setPageInfo(*this, shown_->userId, number);
    }

    void tapEquipSlot(int slot) {
        if (!shown_) return;
        // On this page the slots hold partners, not items: slot 3 stands for the companion at
        // FAIRY_POS_START_PRT + 2.
        if (getCurrentPage() == OtherPlayerPage::partners)
            return showSingleInfoByPos(OtherPlayerPage::partnerPosOf(slot));
        // An empty slot gives 0, and the item of the last tip is then kept for offerWaysToGet.
        if (const int itemId = OtherPlayerEquipBt::ShowTips(*this, shown_->userId, getCurrentPage(), slot))
            shown_->selectEquipId = itemId;
    }

    void showInfoOfPage() {
        // Pages 1 to 4 have a position of their own and page 5 opens the contact view. The hero's
        // page matches neither, so the tap does nothing there.
        if (const auto pos = OtherPlayerPage::fairyPosOf(getCurrentPage()))
            showSingleInfoByPos(*pos);
        else if (getCurrentPage() == OtherPlayerPage::partners)
            openFairyContactInfoLayer(shown_->userId);
    }

    void showSingleInfoByPos(int pos) {
        if (peekFairy(pos, shown_->userId)) openFairyInfoLayer({.fairyPos = pos, .playId = shown_->userId});
    }

    ScrollPage& models() const { return page("modelScrollPage"); }
    int getCurrentPage() const { return models().getCurrentPage(); }

    std::optional<Inspection> shown_;  // none until a player is named; there are no pages without it
    Handle updateUserFunc_ = 0;
};

const ScreenStyle OtherPlayerEquipLayer::style{.tag = UITagTable::OtherPlayerEquipLayer,
                                               .file = "otherPlayerEquipUI",
                                               .layout = "otherPlayerEquipUI",
                                               .zOrder = 20,
                                               .onStack = true,
                                               .showsChatAfter = kByAnyWay};

void callCreateFunc() { openScreen<OtherPlayerEquipLayer>(); }

void setPlayerIDInfo(int64_t userId, int64_t regTime, int channelId) {
    if (auto view = findScreen<OtherPlayerEquipLayer>())
        view->GetPlayerIDInfo(PlayerIdMake(userId, regTime, channelId));
}

void onOtherPlayerEquipTipCallBackRight() {
    if (auto view = findScreen<OtherPlayerEquipLayer>()) view->offerWaysToGet();
}

const Route route{UITagTable::OtherPlayerEquipLayer, callCreateFunc};
}  // namespace

void openOtherPlayerEquipLayer(PlayerId player, std::optional<Point> peakRankinstance) {
    // An open view is switched to the new player at once. Otherwise the player is stored first,
    // because InitLayer reads it when the screen is built.
    if (auto open = findScreen<OtherPlayerEquipLayer>())
        open->GetPlayerIDInfo(player);
    else
        PlayerItemCenter::setSelectedPlayer(player);
    showUILayerByTag(UITagTable::OtherPlayerEquipLayer, true);
    // The view has to exist before it can take the offset. A call without one writes an empty
    // value, so the close button of a reused view no longer leads to the peak arena.
    if (auto view = findScreen<OtherPlayerEquipLayer>()) view->peakRankinstance = peakRankinstance;
}

BRIDGE_FUNCTION(callCreateFunc);
BRIDGE_FUNCTION(setPlayerIDInfo);
BRIDGE_FUNCTION_AS("onOtherPlayerEquipTipCallBackLeft", [] {});
BRIDGE_FUNCTION(onOtherPlayerEquipTipCallBackRight);
