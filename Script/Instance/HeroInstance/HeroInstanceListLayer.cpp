/*
 * Fills a paged list with the hero dungeons, each entry a button with icon, name and price, and
 * asks the server for a battle when one is tapped. Opening goes through HeroInstanceMgr::Init
 * first, so that the reward handler is registered before a battle can start from here. The entries
 * are built once, in InitLayer, so a change of progress shows at the next opening.
 */
#include "Script/Instance/HeroInstance/HeroInstanceListLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Instance/HeroInstance/HeroInstanceData.h"
#include "Script/Instance/HeroInstance/HeroInstanceMgr.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/ScreenStack.h"

namespace {
// A missing frame stays null and skips the greying.
Sprite* iconOf(const HeroInstance& dungeon) {
    Sprite* icon = frameOf(KICON_BIN, systemIconFrame(dungeon.icon));
    return icon && looksLocked(dungeon) ? graylightWithCCSprite(icon) : icon;
}

// Coins and tickets have their own controls in the entry, and just one set is filled. The ticket
// is named by the dungeon's position, not by its item id.
void showPrice(const Row& entry, const HeroInstance& dungeon) {
    entry.label("map_ui_FRAME_HEROINSTANCE_TEXT_SPEND", localized("M_HEROINSTANCE_SPEND"));
    if (dungeon.cost.id == kCoinItem) {
        entry.picture("map_ui_FRAME_HEROINSTANCE_ICON_COIN");
        entry.label("map_ui_FRAME_HEROINSTANCE_NUM_SPEND1", " X " + amountText(dungeon.cost.count));
    } else {
        entry.picture("map_ui_FRAME_HEROINSTANCE_ICON_TICKET");
        entry.label("map_ui_FRAME_HEROINSTANCE_NUM_SPEND2", numbered(" X ", dungeon.cost.count));
        entry.label("map_ui_FRAME_HEROINSTANCE_TEXT_TICKET",
                    localized(numbered("M_HEROINSTANCE_TICKET", dungeon.position)));
    }
}

class HeroInstanceListLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        onTap("shopBtn", [this] { goToShop(); });
        showDungeons(page("instanceListScrollPage"));
    }

    void showDungeons(ScrollPage& pages) {
        constexpr int kToAPage = 6;
        constexpr float kEntryWidth = 150;
        Node* current = nullptr;
        for (const HeroInstance& dungeon : heroInstances()) {
            // Position 6 gives column 5 and position 7 gives column 0, which starts a new page. As
            // positions count from 1, the first dungeon sets `current` before it is used.
            const int column = (dungeon.position - 1) % kToAPage;
            if (column == 0) current = &addEmptyPage(pages);
            const Row entry = Row(*current, KUI_BIN, "map_ui_FRAME_HEROINSTANCE_LIST_AREA").cell();
            entry.node()->setPosition({kEntryWidth * static_cast<float>(column), 0});
            showDungeon(entry, dungeon);
        }
        pages.moveToPage(0);
    }

    void showDungeon(const Row& entry, const HeroInstance& dungeon) {
        entry.label("map_ui_FRAME_HEROINSTANCE_TEXT_INSTANCENAME", dungeon.name, {.align = Align::centre});
        Button& enter = entry.button(numbered("instance", dungeon.position), "map_ui_FRAME_HEROINSTANCE_GRID1",
                                     {.normal = "map_ui_FRAME_HEROINSTANCE_GRID1",
                                      .pressed = "map_ui_FRAME_HEROINSTANCE_GRID1_CLICKED",
                                      .touchPriority = -130});
        enter.setIconSprite(iconOf(dungeon));
        // Takes the id by value, so the handler holds no reference to the dungeon. Dungeons that
        // look locked get it too.
        onTap(enter, [id = dungeon.id] {
            SendHeroInstanceCreateReq(id);
            PushOneWaitingLayer("CSCancelWaitingRsp");
        });
        showPrice(entry, dungeon);
    }

    void goToShop() {
        constexpr int kTicketPage = 2;
        MainMenuLayer::getMainMenuLayer()->ShowMarketLayer(true, kTicketPage);
        // Comes last, so that no member is used on a destroyed screen.
        destroy();
    }
};

const ScreenStyle HeroInstanceListLayer::style{.tag = UITagTable::HeroInstanceListLayer,
                                               .file = "HeroInstanceListUI",
                                               .layout = "HeroInstanceListUI",
                                               .zOrder = 10,
                                               .onStack = true,
                                               .hidesChat = true,
                                               .showsChatAfter = kByAnyWay};

// The route goes through the public function instead of openScreen, so Init runs on this way in
// too.
const Route route{UITagTable::HeroInstanceListLayer, openHeroInstanceListLayer};
}  // namespace

void openHeroInstanceListLayer() {
    HeroInstanceMgr::Init();
    openScreen<HeroInstanceListLayer>();
}
