/*
 * Shows where a companion or an item is to be had, as cards on two paged views: instances that
 * drop it and other screens that offer it. openFairyGetWayLayer opens the screen and hands the id
 * to ResetFairy, which clears both views and fills them from findGetways. Tapping an instance
 * shows its details on top of this screen, while following a link closes the screen first. What
 * the hero can't enter yet is still listed, and a tap on it tells why.
 */
#include "Script/Fairy/FairyGetwayLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyGetway.h"
#include "host/services/InstanceManager.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/Unlocks.h"

namespace {
constexpr int kTouchPriority = -138;
constexpr int kInstancesPerPage = 3, kLinksPerPage = 4;
constexpr Color3 kOrange{255, 184, 0};

// Hands out places that stand side by side on the pages of a view, and begins a new page when one is full.
class PagedPlaces {
public:
    PagedPlaces(ScrollPage& view, int perPage) : view_(view), perPage_(perPage) {}

    // Places count from 0 here. With three to a page the first call and the fourth get column 0
    // and so begin a page, which also means page_ is set before its first use. An empty list adds
    // no page.
    Node& next() {
        const int column = count_++ % perPage_;
        if (column == 0) page_ = &addEmptyPage(view_);
        const Size size = view_.getCurrentNode()->getContentSize();
        Node* place = Node::create();
        // Each place is the middle of its column: on a page 600 wide with three columns and a
        // scale of 1, x is 100, 300 and 500. The size is divided by the scale to fit the
        // coordinates of the place.
        place->setPosition({size.width * (column + 0.5f) / perPage_ / uiScale(), size.height / 2 / uiScale()});
        page_->addChild(place);
        return *place;
    }
    // Straight after next() this is the number of the new place, counted from 1.
    int count() const { return count_; }

private:
    ScrollPage& view_;
    Node* page_ = nullptr;
    int perPage_, count_ = 0;
};

// Turns the icon name from the tables into a frame name before the lookup.
Sprite* systemIcon(const std::string& name) { return frameOf(KICON_BIN, systemIconFrame(name)); }

// There may be no main menu, and then there are no panels to hide.
void hideAwakeSkillPanels() {
    MainMenuLayer* menu = MainMenuLayer::getMainMenuLayer();
    if (!menu) return;
    menu->ShowSingleAwakeSkillLayer(false);
    menu->ShowAwakeSkillLayer(false);
}

class FairyGetwayLayer : public Screen {
public:
    static const ScreenStyle style;

    // The id is compared as it is given, so a fragment always builds the lists anew.
    void ResetFairy(int id) {
        if (id == fairyID_) return;
        fairyID_ = getwayTargetOf(id);
        // The old cards have to go first, because the new ones are added on pages of their own
        // behind whatever is there.
        page("instanceScrollPage").removeAllPages();
        page("systemScrollPage").removeAllPages();
        // Goes by the resolved target, so a companion's fragment gets the texts for companions.
        showTexts(isEquipmentTarget(*fairyID_));
        if (const auto getways = findGetways(*fairyID_)) showGetways(*getways);
    }

private:
    void InitLayer() override {
        onTap("closeBt", [this] { closeWithClick(); });
    }

    // Equipment has its own wording for the heading and for both notes about empty lists;
    // everything else uses that for companions.
    void showTexts(bool equipment) {
        showCaptions(*this, {{"textLabel", equipment ? "M_GET_ACCOUTER_TEXT" : "M_GET_FAIRY_TEXT"},
                             {"instanceNoneLabel", equipment ? "M_EQUIPMENT_DROP_RAID_NO" : "M_FAIRY_DROP_RAID_NO"},
                             {"systemNoneLabel", equipment ? "M_EQUIPMENT_DROP_SYSTEM_NO" : "M_FAIRY_DROP_SYSTEM_NO"}});
    }

    // The counters start anew with each call, so the buttons are again named from instance_1 and
    // system_1, as the tutorial expects of the first.
    void showGetways(const Getways& getways) {
        PagedPlaces instancePlaces(page("instanceScrollPage"), kInstancesPerPage);
        PagedPlaces linkPlaces(page("systemScrollPage"), kLinksPerPage);
        for (const GetwayInstance& instance : getways.instances) addInstance(instancePlaces, instance);
        for (const GetwayLink& link : getways.links) addLink(linkPlaces, link);
        // Each view has its own note, so one can be empty beside a full one.
        setVisible("instanceNoneLabel", getways.instances.empty());
        setVisible("systemNoneLabel", getways.links.empty());
    }

    void addInstance(PagedPlaces& places, const GetwayInstance& instance) {
        constexpr const char* kFrame = "map_ui_FRAME_SPIRIT_GET_COPY_FRAME";
        const Row card(places.next(), KUI_BIN, kFrame);
        Button& button = card.button(numbered("instance_", places.count()), kFrame,
                                     {kFrame, "map_ui_FRAME_SPIRIT_GET_COPY_FRAME_ON", kTouchPriority});
        Sprite* icon = systemIcon(instance.icon);
        // Grey is just a hint: the button stays active, and showDetails checks again when it is
        // tapped.
        button.setIconSprite(
            InstanceManager::Get()->checkInstanceCanEnter(instance.raidId) ? icon : graylightWithCCSprite(icon));
        card.label("map_ui_FRAME_SPIRIT_GET_COPY_TYPE", localized(numbered("FAIRY_DROPINSTANCE_", instance.type)),
                   {.color = kOrange, .align = Align::centre});
        card.label("map_ui_FRAME_SPIRIT_GET_COPY_NAME", localized(instance.nameKey), {.align = Align::centre});
        // The handler keeps a copy of the instance, since the lists end with ResetFairy, long
        // before a tap.
        onTap(button, [this, instance] { showDetails(instance); });
    }

    void addLink(PagedPlaces& places, const GetwayLink& link) {
        constexpr const char* kFrame = "map_ui_FRAME_SPIRIT_GET_SYSTEM_FRAME";
        const Row card(places.next(), KUI_BIN, kFrame);
        Button& button = card.button(numbered("system_", places.count()), kFrame,
                                     {kFrame, "map_ui_FRAME_SPIRIT_GET_SYSTEM_FRAME_ENTER", kTouchPriority});
        button.setIconSprite(systemIcon(link.icon));
        onTap(button, [this, link] { follow(link); });
    }

    // The event is sent before the check, so a tutorial step also moves on when the tapped
    // instance is still locked.
    void showDetails(const GetwayInstance& instance) {
        TutorialsManager::Get()->HandleOneEvent("instance_1", 1);  // the tutorial accepts any of them
        if (!InstanceManager::Get()->checkInstanceCanEnter(instance.raidId)) return tell("M_INSTANCE_LEVEL_LOCK");
        // The details open on this screen's layer and it stays underneath, unlike in follow().
        InstanceListLayer::Get()->showInstanceInfo(layer(), instance.raidId, instance.type, centreOf(*layer()));
        hideAwakeSkillPanels();
    }

    void follow(const GetwayLink& link) {
        // A refusal leaves the screen open, so the player can choose another way.
        if (const char* refusal = whyNotToFollow(link)) return tell(refusal);
        // This screen closes before the next one opens, so the two don't lie on top of each other.
        destroy();
        showUILayerByName(link.screen, true);
        hideAwakeSkillPanels();
    }

    // Empty until the first ResetFairy, so the first id always differs and the lists get built.
    // Afterwards it holds the resolved target.
    std::optional<int> fairyID_;
};

const ScreenStyle FairyGetwayLayer::style{.tag = UITagTable::FairyGetwayLayer,
                                          .file = "FairyGetwayUI",
                                          .layout = "FairyGetwayLayout",
                                          .zOrder = 30,
                                          .dim = 180};
}  // namespace

// If the screen can't be opened, nothing happens. ResetFairy has to follow the opening, because
// InitLayer sets up just the close button.
void openFairyGetWayLayer(int id) {
    if (const auto screen = openScreen<FairyGetwayLayer>()) screen->ResetFairy(id);
}

BRIDGE_FUNCTION(openFairyGetWayLayer);
