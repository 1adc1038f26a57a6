/*
 * Fills the parts of another player's view from data already stored; nothing here sends a request.
 * The page number is the common key: it gives a roster position, and that leads to the companion,
 * its lock and its icon. The view calls showHeader and createModels once for each player it is
 * given, and setPageInfo for each page shown, to switch between the controls of the hero, a
 * companion and the partners. OtherPlayerAttrPanel and OtherPlayerStrip keep weak references to
 * controls they made, so that a later reply or page change can update them.
 */
#include "Script/Friend/OtherPlayerPanels.h"

#include <algorithm>

#include "Script/Common/HeroPictures.h"
#include "Script/Common/Kit.h"
#include "Script/Equipment/TipColor.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/Friend/OtherPlayerPages.h"
#include "Script/Friend/PlayerItemCenter.h"
#include "Script/GameConfig/HeroTables.h"
#include "Script/Talent/TalentMgr.h"
#include "Script/UILayer/AttributeRows.h"
#include "host/services/SpriteFactory.h"

namespace {
namespace Page = OtherPlayerPage;
constexpr Color3 kAttributeColor{238, 166, 26};
constexpr int kStripPriority = -135;

Sprite* elementWord(int element) {
    // Element 0 stands for none: headOf then adds no child, and showHeader passes the null on to
    // its picture.
    if (element == 0) return nullptr;
    return frameIfAny("ccbResources/king_dungeon.plist", numbered("KingDungeon_word_", element) + ".png");
}

// A class without a row in the table gives no head, and the element is then not looked up, as it
// would have no parent.
Sprite* headOf(const UserInfo& record) {
    const Table::Row heroClass = Characters[record.type];
    Sprite* head = heroClass ? frameOf(KICON_BIN, std::string(heroClass.text("bagHeadPic"))) : nullptr;
    if (Sprite* element = head ? elementWord(record.element_property) : nullptr) {
        element->setAnchor({0, 0});
        head->addChild(element);
    }
    return head;
}

Sprite* stripIcon(PlayerId player, const UserInfo& record, int page) {
    if (page == Page::hero) return headOf(record);
    const std::optional<int> pos = Page::fairyPosOf(page);
    if (!pos) return frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_FAIRY_FRIEND");
    // The lock is checked before the roster, so a locked position shows the lock whatever the
    // roster holds. An open position without a companion gets no icon.
    if (isFairyPosLocked(player, *pos)) return frameOf(KUI_BIN, "map_ui_FRAME_EQUIPMENT_FAIRY_FRAME1_LOCK");
    const PlayerFairyInfo* fairy = peekFairy(*pos, player);
    return fairy ? fairy->icon() : nullptr;
}

const PlayerFairyInfo* fairyOnPage(PlayerId player, int page) {
    const std::optional<int> pos = Page::fairyPosOf(page);
    const PlayerFairyInfo* fairy = pos ? peekFairy(*pos, player) : nullptr;
    // A roster entry with fairyId 0 counts as an empty position, just like no entry at all.
    return fairy && fairy->fairyId != 0 ? fairy : nullptr;
}

void showFairyFetters(UIScrollList& list, PlayerId player, const PlayerFairyInfo& fairy) {
    constexpr const char* kPlace = "map_ui_FRAME_EQUIPMENT_TEXT_CHEMICAL1";
    constexpr int kMostFetters = 6;
    list.clearChildrens();
    // The rows go in from the sixth fetter to the first, so the first one stands last in the list,
    // where scrollToEnd goes.
    for (int index = kMostFetters; index >= 1; --index) {
        const int fetter = G_GetFairyFetterIdById(fairy.fairyId, index);
        if (fetter == 0) continue;
        const bool active = G_GetFairyFetterIsActivation(fairy.pos, fetter, player);
        Row(list, KUI_BIN, kPlace)
            .label(kPlace, G_GetFetterNameByFetterId(fetter), {16, active ? TipColorOrange : TipColorGray});
    }
    list.scrollToEnd();
}

void showFairyNameAndLevel(const Controls& view, PlayerId player, const PlayerFairyInfo* fairy) {
    // Without a companion the quality is 0 and the texts become empty, so those of the page before
    // don't stay.
    const int quality = fairy ? getFairyQualityById(fairy->fairyId) : 0;
    view.label("fairyNameLabel").setString(fairy ? fairy->nameWithGrade() : "");
    view.label("fairyNameLabel").setColor(fairyQualityColor(quality));
    view.label("fairyLevelLabel").setString(fairy ? numbered("Lv.", fairy->fairyLevel) : "");
    view.label("fairyPowerLabel")
        .setString(fairy ? numbered(localized("M_BAG_POWERSUPPLY"), fairy->fairyEffectiveness) : "");
    view.label("fairyQualityLabel").setString(fairy ? getFairyQualityStr(quality) : "");
    if (fairy) showFairyFetters(view.list("chemicalTextList"), player, *fairy);
}

void showCompanionBlock(const Controls& view, PlayerId player, int page) {
    const std::optional<int> pos = Page::fairyPosOf(page);
    // False for a locked position, but also on the hero's and the partners' pages, which have no
    // position. The lock icon below therefore asks for pos as well.
    const bool isOpen = pos && !isFairyPosLocked(player, *pos);
    const PlayerFairyInfo* fairy = fairyOnPage(player, page);
    view.setVisible({"fairyNameLabel", "fairyLevelLabel"}, isOpen);
    view.setVisible("fairyfightIcon", pos && isBattleFairy(*pos));
    view.setVisible("fairyhelpIcon", pos && isAssistFairy(*pos));
    view.setVisible("fairyLockIcon", pos && !isOpen);
    view.setVisible("fairyNonePic", isOpen && !fairy);
    view.setVisible({"chemicalContainer", "fairyPowerLabel", "fairyQualityLabel"}, isOpen && fairy);
    showFairyNameAndLevel(view, player, fairy);
}
}  // namespace

void OtherPlayerAttrPanel::setUserInfo(UIScrollList& rows, PlayerId player, const UserInfo& record) {
    const PlayerTotalItem* items = getPlayerItems(player);
    rows.clearChildrens();
    // Without items the power starts at 0, and setEffectiveness corrects it through power_ once
    // the store has the number.
    power_ = addAttributeRow(rows, heroAttributes().front(), items ? items->effectiveness : 0, kAttributeColor);
    for (const HeroAttribute& attribute : heroAttributes().subspan(1))
        addAttributeRow(rows, attribute, attribute.value(record), kAttributeColor);
}

void OtherPlayerAttrPanel::setEffectiveness(UIScrollList& rows, PlayerId player) {
    const PlayerTotalItem* items = getPlayerItems(player);
    if (!items) return;
    // With a label at hand the number is replaced in place. There is none when the attributes come
    // before the user record; the row added then goes again when setUserInfo clears the list.
    if (power_)
        power_->setString(std::to_string(items->effectiveness));
    else
        power_ = addAttributeRow(rows, heroAttributes().front(), items->effectiveness, kAttributeColor);
}

void OtherPlayerStrip::initFairyList(UIScrollList& list, PlayerId player, const UserInfo& record) {
    list.clearChildrens();
    // Sized before the loop, which fills it from the back: index 5 is written before index 0.
    buttons_.resize(Page::count);
    for (int page = Page::partners; page >= Page::hero; --page) {
        Button& button = Row::tappable(list, KUI_BIN, "map_ui_FRAME_EQUIPMENT_FAIRY_FRAME1",
                                       "map_ui_FRAME_EQUIPMENT_FAIRY_FRAME1_CLICKED", kStripPriority)
                             .self();
        button.setIconSprite(stripIcon(player, record, page));
        buttons_[static_cast<size_t>(page)] = &button;
    }
    list.scrollToEnd();
}

bool OtherPlayerStrip::select(int page) {
    if (selected_ == page) return false;
    // Nothing is selected at the first call, so there is no old button to release.
    if (selected_) buttonOf(*selected_).setSelected(false);
    buttonOf(page).setSelected(true);
    selected_ = page;
    return true;
}

void OtherPlayerStrip::FairyListAutoWithPage(UIScrollList& list, int page) {
    const Button& button = buttonOf(page);
    const float centred = -button.getCurrentNode()->getPosition().x;  // the offset that has it in the middle
    // How far the button may lie from the middle and still be wholly in view. The floor of 0 keeps
    // the clamp's bounds in order when the button is wider than the list.
    const float slack = std::max(0.0f, (list.getViewSize().width - button.getButtonSize().width * uiScale()) / 2);
    const Point offset = list.getContentOffset();
    // Moves the list no further than needed. With a view 400 wide, a button 80 wide at x 300 and a
    // scale of 1, slack is 160 and the offset may lie from -460 to -140: 0 becomes -140, while
    // -200 stays.
    list.setContentOffset({std::clamp(offset.x, centred - slack, centred + slack), offset.y});
    select(page);
}

namespace OtherPlayerPanels {
void showHeader(const Controls& view, const UserInfo& record) {
    view.label("playerNameLabel").setString(record.szName);
    view.label("playerLevelLabel").setString(numbered("Lv", record.level));
    view.label("playerPowerLabel").setString(numbered(localized("M_BAG_POWERINALL"), record.effectiveness));
    // A VIP level of 0 leaves the picture untouched, as an empty guild name does its label.
    // Nothing here clears them, so the header relies on the new layout that the view loads for
    // each later player.
    if (record.m_vip > 0)
        view.picture("playerVipPic")
            .setSprite(frameIfAny(KUI_BIN, numbered("map_ui_FRAME_ICON_HEADVIP", record.m_vip)));
    view.picture("iconTitle").setSprite(record.current_title != 0 ? GetTitleIconById(record.current_title) : nullptr);
    if (!record.guildName.empty())
        view.label("guildNameLabel").setString(localized("M_SOCIATY_NAMEMARK", record.guildName));
    view.picture("player_element").setSprite(elementWord(record.element_property));
}

void createModels(ScrollPage& pages, PlayerId player, int heroClass, int weaponId) {
    constexpr float kHeroScale = 1.5f, kFeetBelowMiddle = 0.3f;
    pages.removeAllPages();
    // Every page gets a stage, even one with nothing to show, because pages are addressed by
    // number: leaving one out would shift those after it.
    for (int page = 0; page < Page::count; ++page) {
        Layer* stage = Layer::create();
        if (Node* hero = page == Page::hero ? showHeroModel(*stage, heroClass, weaponId) : nullptr) {
            hero->setScale(kHeroScale, kHeroScale);
            // With a content height of 600 and a scale of 1, y becomes -180.
            hero->setPosition({0, -kFeetBelowMiddle * pages.getCurrentNode()->getContentSize().height / uiScale()});
        }
        if (const PlayerFairyInfo* fairy = fairyOnPage(player, page))
            SpriteFactory::sharedFactory()->ShowElfOnLayerAtPoint(stage, fairy->fairyId, {0, 0});
        pages.addPage(stage);
    }
    pages.moveToPage(Page::hero);
}

void showNewEquip(IconButton& slot, int index, int itemId, int heroClass) {
    constexpr int kFirstAdvancedClass = 7, kEffectBeforeFirst = 614;
    Sprite* icon = itemIcon(itemId);
    if (!icon) return;
    // Classes below 7 get the piece greyed and without the effect. From class 7 on, index 1 plays
    // effect 615 and index 2 effect 616.
    if (heroClass < kFirstAdvancedClass) return slot.SetNormalIcon(graylightWithCCSprite(icon));
    slot.SetNormalIcon(icon);
    putAtCentre(*icon, createEffect(kEffectBeforeFirst + index, true), -1, index);
}

void showPlayerAlchemy(const Controls& view, bool alchemy) {
    view.setVisible("alchemyContainer", alchemy);
    view.setVisible("equipItemContainer", !alchemy);
    // One button of the pair is enabled at a time: the left one leads back to the equipment, the
    // right one to the alchemy.
    view.button("alchemyLeftBt").setEnabled(alchemy);
    view.button("alchemyRightBt").setEnabled(!alchemy);
    view.label("alchemyLabel").setString(localized(alchemy ? "M_ALCHEMY_SOUL" : "M_FAIRY_EQUIPON"));
}

void setPageInfo(const Controls& view, PlayerId player, int page) {
    view.setVisible({"playerNameLabel", "playerLevelLabel", "playerPowerLabel", "playerVipPic", "iconTitle",
                     "guildNameLabel", "newBt1", "newBt2", "player_element"},
                    page == Page::hero);
    showCompanionBlock(view, player, page);
    view.setVisible({"fairyFriendLabel", "fairyBgPic"}, page == Page::partners);
    view.setVisible("alchemyControlContainer", page != Page::partners);
    // The partners are shown in the equipment slots, so a view left on alchemy must be switched
    // back here; the user can't do it while the alchemy controls are hidden.
    if (page == Page::partners) showPlayerAlchemy(view, false);
}
}  // namespace OtherPlayerPanels
