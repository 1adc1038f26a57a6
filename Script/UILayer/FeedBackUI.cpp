/*
 * Lists the customer services as buttons, two to a row, and opens the one that is tapped. The
 * FeedBackData table decides which buttons appear, in which order and whether they are enabled,
 * while kServices decides what each one does. The two are joined by the name alone, which is also
 * the button's caption. InitLayer walks the table and makes the rows, addButton places one button
 * on a row, and a tap goes through the row's view check to openService.
 */
#include "Script/UILayer/FeedBackUI.h"

#include <algorithm>
#include <optional>

#include "Script/Common/Drawing.h"
#include "Script/Common/Row.h"
#include "Script/Common/Screen.h"
#include "Script/GameConfig.h"
#include "Script/GameConfig/Table.h"
#include "Script/Mail/MailUILayer.h"
#include "host/engine/AspriteManager.h"
#include "host/services/FeedbackLayer.h"

namespace {
const Table FeedBackData{"FeedBackData", "FeedBackData"};

struct Service {
    std::string_view name;  // as in the table
    void (*open)();
};
const Service kServices[] = {
    {"Online Service", [] { FeedbackLayer::Get()->callbackOnlineService(); }},
    {"Youtube", [] { FeedbackLayer::Get()->callbackWeb(serviceAddress("videos")); }},
    {"Mailbox", openMailUILayer},
    {"Facebook", [] { FeedbackLayer::Get()->callbackWeb(serviceAddress("community")); }},
    {"Forum", [] { FeedbackLayer::Get()->callbackForum(); }},
    {"LINK", [] { FeedbackLayer::Get()->callbackWeb(serviceAddress("messenger")); }},
};

// The name must match exactly, capitals included: "Youtube" is found, "YouTube" is not. A table
// entry without a counterpart still gets its button, but a tap on it does nothing.
void openService(std::string_view name) {
    auto service = std::ranges::find(kServices, name, &Service::name);
    if (service != std::end(kServices)) service->open();
}

constexpr int kTouchPriority = -132;
constexpr const char* kRowFrame = "map_ui_FRAME_CUSTOMSERVICE_AREA_BUTTON2";
constexpr const char* kDisabledFrame = "map_ui_FRAME_CUSTOMSERVICE_BUTTON_WEBSITE_GRAY";
struct Side {
    const char* normal;
    const char* pressed;
};
constexpr Side kLeft{"map_ui_FRAME_CUSTOMSERVICE_BUTTON_MAIL", "map_ui_FRAME_CUSTOMSERVICE_BUTTON_MAIL_CLICKED"};
constexpr Side kRight{"map_ui_FRAME_CUSTOMSERVICE_BUTTON_NOTICEBOARD",
                      "map_ui_FRAME_CUSTOMSERVICE_BUTTON_NOTICEBOARD_CLICKED"};

class FeedBackUI : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        UIScrollList& services = list("scrollList");
        std::optional<Row> row;
        bool left = true;
        for (Table::Row entry : FeedBackData) {
            // A new row begins with each left button, and the next entry joins it on the right.
            // Five entries make three rows, the last with only a left button. Since left starts as
            // true, the row is filled before it is first dereferenced.
            if (left) row = Row::tappable(services, KUI_BIN, kRowFrame, kRowFrame, kTouchPriority);
            addButton(services, *row, entry, left ? kLeft : kRight);
            left = !left;
        }
    }

    void addButton(UIScrollList& services, const Row& row, Table::Row entry, const Side& side) {
        // An own copy of the name, because the tap handler below captures it and runs long after
        // this loop has passed the entry.
        const std::string name(entry.text("name"));
        const bool enabled = entry.number("enable") != 0;
        auto* item = MenuItemExpand::create(frameIfAny(KUI_BIN, side.normal), frameIfAny(KUI_BIN, side.pressed),
                                            frameIfAny(KUI_BIN, kDisabledFrame));
        item->setTag(entry.key());
        item->setMenuItemDispalyState(enabled ? 2 : 3);
        Button* button = services.addExpandedButton(item, kTouchPriority);
        button->setEnabled(enabled);
        button->setTextLabel(name, 24, {}, KJLinXin, {}, {0.5f, 0.5f});

        const Point at = row.self().getCurrentNode()->getPosition();
        // The button is added to the list and not to the row, so its place is the row's position
        // plus the offset between the two frames in the sprite sheet.
        const Point inside = AspriteManager::getInstance()->getFramesRelativePos(KUI_BIN, side.normal, kRowFrame);
        const float scale = uiScale();
        button->getCurrentNode()->setPosition({at.x + inside.x * scale, at.y + inside.y});
        onTap(*button, row.ifInView([name] { openService(name); }));
    }
};

const ScreenStyle FeedBackUI::style{.tag = UITagTable::FeedBackLayer,
                                    .file = "FeedbackUI",
                                    .layout = "FeedBackUI",
                                    .onStack = true,
                                    .closesOn = ClosesOn::layerCloseAndDisconnect};
}  // namespace

Layer* openFeedBackUI() { return openScreenLayer<FeedBackUI>(); }
