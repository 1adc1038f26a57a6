/*
 * Runs the dialog in which a piece of equipment gains stars. The item position is preset first,
 * the route takes it when the screen opens, and the layer copies the star fields of the item
 * record into `progress`. After that each reply replaces `progress`, and stars, attributes, cost,
 * countdown and wish bar are drawn from it. The cost must be looked up before the bar is drawn,
 * because it supplies the wish number against which the bar is measured.
 */
#include "Script/Equipment/EquipStarUpgradeLayer.h"

#include "Script/Common/HeroPictures.h"
#include "Script/Common/Kit.h"
#include "Script/Equipment/EquipCost.h"
#include "Script/Equipment/EquipDialog.h"
#include "Script/Equipment/EquipInfo.h"
#include "Script/Equipment/EquipMsg.h"
#include "Script/Equipment/EquipStars.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/main.h"
#include "host/engine/Action.h"
#include "host/services/ItemManager.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/UserData.h"

namespace {
constexpr int kLacksMaterial = 120012;  // a result
constexpr int kMaterialShopPage = 1;
constexpr int kShowcasePages = 3;  // one for each full tier of stars
constexpr int kFirstShowcaseEffect = 358;
constexpr float kShowcaseScale = 1.5f;
constexpr float kBarSeconds = 1;
constexpr int kBarZ = 10;

// Adds one row with the bonus at the present star level in white and, after an arrow, the bonus at
// the next level in green. The green number is the whole bonus of that level, not the gain. At the
// star limit `next` is an empty row, and only the white number is shown.
void showEquipBasicAttr(UIScrollList& list, const EquipAttribute& attribute, Table::Row current, Table::Row next) {
    const TextStyle plain{24, kWhite, Align::centre};
    Row row(list, KUI_BIN, "map_ui_FRAME_STRENGTHENUPSTAR_FRAME1");
    row.picture("map_ui_FRAME_STRENGTHENUPSTAR_FRAME1");
    row.label("map_ui_FRAME_STRENGTHENUPSTAR_ICON_ATTRIBUTE1", localized(attribute.nameKey), plain);
    row.label("map_ui_FRAME_STRENGTHENUPSTAR_ICON_ATTRIBUTE1_ORIGINAL", numbered("+", current.number(attribute.column)),
              plain);
    if (!next) return;
    row.picture("map_ui_FRAME_STRENGTHENUPSTAR_ICON_ATTRIBUTE1_ARROW");
    row.label("map_ui_FRAME_STRENGTHENUPSTAR_ICON_ATTRIBUTE1_UP", numbered("+", next.number(attribute.column)),
              {24, kGreen, Align::centre});
}

void showHero(Node& stage) {
    if (Node* hero = showHeroModel(stage, UserData::GetUserType(), ItemManager::Get()->getHeroWeaponId()))
        hero->setScale(kShowcaseScale, kShowcaseScale);
}

void addShowcasePage(ScrollPage& showcase, int number) {
    constexpr float kDownToTheFeet = -85;
    Node& page = addEmptyPage(showcase);
    Node* aura = createEffect(kFirstShowcaseEffect + number, true);
    // Without its effect the page stays empty but keeps its place, so page numbers go on matching
    // the tiers.
    if (!aura) return;
    aura->setPosition({0, kDownToTheFeet / uiScale()});
    aura->setScale(uiScale() * kShowcaseScale, uiScale() * kShowcaseScale);
    page.addChild(aura);
}

Preset<int> nextPosition;  // an open dialog keeps its piece: the buttons must act on what it shows

// `progress` changes at three moments: on opening, on a reply, and when the countdown runs out.
// Whoever changes it must call the matching show methods, as nothing redraws by itself.
class EquipStarUpgradeLayer : public EquipDialog {
public:
    static const ScreenStyle style;
    using EquipDialog::EquipDialog;

    void onReceiveEquipResult(int result, const StarProgress& reached) {
        progress = reached;  // a failed attempt tells it too
        showTime();
        // Comes before the bar in both branches, since it also renews wishNumber for the star now
        // aimed at.
        showEquipCost();
        if (result == 0) {
            // The wish count starts anew with the next star, so the bar is shown full once and
            // then drains.
            RefreshProgress(BarMove::fromFullToEmpty);
            showStars();
            return playSuccessEffect();
        }
        // Every result other than 0 gets here and moves the bar to the new count; only the lack of
        // material also offers the shop.
        RefreshProgress(BarMove::glide);
        if (result == kLacksMaterial)
            ask(localized("M_UPSTAR_15"), [this] { goShopping(); }, {.buttons = MB_OKCANCELCLOSE});
    }

private:
    // `jump` sets the bar at once, `glide` moves it from where it stands to the new share, and
    // `fromFullToEmpty` fills it first and then drains it to nothing, whatever the count is.
    enum class BarMove { jump, glide, fromFullToEmpty };

    void InitLayer() override {
        bindButtons(sendWeaponLevelupStarReq);
        addWishBar();
        showHero(nodeOf("playsarea"));
        addShowcase();
        const ItemRecord* piece = showEquip();
        // Without a record there is nothing to put into `progress`, so stars, cost, time and wish
        // count are left unfilled.
        if (!piece) return;
        progress = {piece->starLevel, piece->starColdTime, piece->starTimes};
        showStars();
        showEquipCost();
        showTime();
        // Last, because it needs the wishNumber that showEquipCost has stored. There is no earlier
        // value to move from, so the bar is set without animation.
        RefreshProgress(BarMove::jump);
    }

    // A position that was preset while this dialog was open must not carry over to the next
    // opening.
    void onClosed(CloseWay) override { nextPosition.set(0); }

    // Puts the bar into the same parent as its background, so that the background's position can
    // be used unchanged. If the frame is missing, the dialog goes on with the count as text alone.
    void addWishBar() {
        progressTimer = frameOf(KUI_BIN, "map_ui_FRAME_STRENGTHENEQUIPAGE_UPSTAR_SUCCESS_STRIP");
        if (!progressTimer) return;
        const Node& background = nodeOf("progressBg");
        progressTimer->setPosition(background.getPosition());
        progressTimer->setScale(uiScale(), uiScale());
        showBar(*progressTimer.get(), 0, 1);
        if (Node* panel = background.getParent()) panel->addChild(progressTimer.get(), kBarZ);
    }

    void addShowcase() {
        ScrollPage& showcase = page("showScrollPage");
        for (int number = 0; number < kShowcasePages; ++number) addShowcasePage(showcase, number);
        // Set before the move below, so that a page change caused by it already fills the texts.
        showcase.setPageChangeHandler(whileOpen([this](int number) { RefreshShowText(number); }));
        const int fullTiers = UserData::GetUserInfo().m_min_equip_star_level / kStarsPerTier;
        // Opens at the page of the highest full tier. 12 stars make 12 / 5 = 2 full tiers and page
        // 1; 3 stars make none, which is raised to 1 and gives page 0; 20 stars make 4, which is
        // cut to 3 and gives page 2.
        showcase.moveToPage(std::clamp(fullTiers, 1, kShowcasePages) - 1);
    }

    void RefreshShowText(int pageNumber) {
        // Pages count from 0, so page 1 stands for 10 stars.
        const int stars = (pageNumber + 1) * kStarsPerTier;
        label("titleLable2").setString(localized("M_UPSTAR_16", stars));
        label("showText").setString(localized("M_UPSTAR_17", stars));
    }

    // The star limit depends on the quality and the bonuses on the body part, both read from the
    // equipment table; a piece without a row there leaves the display as it was.
    void showStars() {
        const Table::Row equipment = EquipmentItems[equipId];
        if (!equipment) return;
        showStarLevel(getEquipStarLimit(toInt(equipment.number("Quality"))));
        showEquipAttr(toInt(equipment.number("Part")));
    }

    void showStarLevel(int limit) {
        label("starLevel").setString(fillText("%d/%d", {progress.starLevel, limit}));
        label("starLevel").setColor(qualityColor(equipQuility));
        int place = 0;
        // With a limit of 12 and 7 stars the tiers are 2, 2, 0, 0, 0: two places get the icon of
        // tier 2 and three get no sprite. The blank is visible behind lit and empty places alike
        // and is hidden only for places beyond the limit.
        for (int tier : getEquipStarShowEachLevel(limit, progress.starLevel)) {
            picture(numbered("star", ++place))
                .setSprite(tier > kEmptyStar
                               ? frameOf(KUI_BIN, numbered("map_ui_FRAME_STRENGTHENUPSTAR_STAR_ICON", tier))
                               : nullptr);
            setVisible(numbered("starBlank", place), tier != kNoStar);
        }
    }

    void showEquipAttr(int part) {
        const Table::Row current = getEquipStarInfo(part, equipQuility, progress.starLevel);
        const Table::Row next = getEquipStarInfo(part, equipQuility, plus(progress.starLevel, 1));
        // Tested before the list is cleared, so without a row for the present level the old rows
        // stay.
        if (!current) return;
        UIScrollList& rows = list("attrList");
        rows.clearChildrens();
        // Looking at both levels lets an attribute that first comes with the next star appear
        // already, as +0 and its coming value.
        for (const EquipAttribute& attribute : StarAttributes)
            if (current.number(attribute.column) > 0 || next.number(attribute.column) > 0)
                showEquipBasicAttr(rows, attribute, current, next);
    }

    // Shows the price of the star after the present one and stores its wishNumber, which
    // RefreshProgress reads. Call it whenever the star level may have changed, and before the bar
    // is drawn.
    void showEquipCost() {
        const EquipStarUpgradeCost cost = getEquipStarUpgradeCost(equipQuility, plus(progress.starLevel, 1));
        wishNumber = cost.wishNumber;
        showCoinCost(cost.coins);
        showSpecialCost({cost.materialId, cost.materialCount});
    }

    void RefreshProgress(BarMove move) {
        // Where the next star has no wish number, the count is shown as 0 too. Otherwise 3 failed
        // attempts out of 20 read "3/20".
        const int wishes = wishNumber > 0 ? progress.starTimes : 0;
        label("percentageText").setString(fillText("%d/%d", {wishes, wishNumber}));
        if (!progressTimer) return;
        Node& bar = *progressTimer.get();
        // A movement still under way would go on pulling the bar towards the old count.
        bar.stopAllActions();
        if (move == BarMove::jump) return showBar(bar, wishes, wishNumber);
        if (move == BarMove::fromFullToEmpty) showBar(bar, 1, 1);
        const double filled = move == BarMove::glide ? share(wishes, wishNumber) : 0;
        // The horizontal scale is the filled share; since a full bar is uiScale() wide, the share
        // is multiplied by it.
        bar.runAction(scaleTo(kBarSeconds, static_cast<float>(filled) * uiScale(), uiScale()));
    }

    void showTime() {
        // A reply can arrive while a countdown runs; stopping that first keeps a single timer,
        // which follows the new time.
        stop(coldDownTimer);
        if (progress.starColdTime <= 0) return label("upstarTime").setString(localized("M_NO_LEVEL_LIMIT"));
        coldDownTimer = every(1, [this] { RefreshStarUpgradeLayerTime(); });  // the label waits for the first tick
    }

    // Runs once a second and never shows less than zero: a cold time of 1000 at server time 1003
    // gives -3, raised to 0. At zero it stops itself and clears the wish count here in the dialog,
    // without a request to the server.
    void RefreshStarUpgradeLayerTime() {
        const int64_t remaining = std::max<int64_t>(minus(progress.starColdTime, serverTime()), 0);
        label("upstarTime").setString(GetTimeStr(remaining));
        if (remaining > 0) return;
        stop(coldDownTimer);
        progress.starTimes = 0;
        RefreshProgress(BarMove::glide);
    }

    void goShopping() {
        // Closes the dialog first; nothing after this line uses a member of it.
        destroy();
        if (MainMenuLayer* menu = MainMenuLayer::getMainMenuLayer()) menu->ShowMarketLayer(true, kMaterialShopPage);
    }

    StarProgress progress;
    int64_t wishNumber = 0;  // of the next star
    Handle coldDownTimer = 0;
    // The panel it was added to may go away with it, so it is tested before each use.
    Weak<Sprite> progressTimer;  // the bar of the wish count
};

const ScreenStyle EquipStarUpgradeLayer::style{.tag = UITagTable::EquipStarUpgradeLayer,
                                               .file = "equipStarUpgrade",
                                               .layout = "equipStarUpgradeLayout",
                                               .zOrder = 10,
                                               .dim = 200,
                                               .closesOn = ClosesOn::nothing};

const Route route{UITagTable::EquipStarUpgradeLayer, [] { openScreen<EquipStarUpgradeLayer>(nextPosition.take()); }};
}  // namespace

bool setStarUpgradedEquipPos(int pos) {
    nextPosition.set(pos);
    return true;
}

// A reply is used only if the dialog is open and still shows that position. Otherwise it can be
// dropped, because the next opening reads the item record anew.
void onReceiveEquipStarResult(int pos, int result, const StarProgress& progress) {
    if (auto dialog = findScreen<EquipStarUpgradeLayer>(); dialog && dialog->equipPos == pos)
        dialog->onReceiveEquipResult(result, progress);
}

BRIDGE_FUNCTION(setStarUpgradedEquipPos);
