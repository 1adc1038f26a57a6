/*
 * Shows the calendar as a scroll list with two activities to a row, and opens the screen behind
 * the one that is tapped. Opening drops the held states, works them out anew and builds the rows
 * from them. `entries_` keeps the changeable parts of each activity, so FlushAllItem can repaint
 * them without rebuilding the list. That repaint reads the states as they are held, so whoever
 * calls it must have updated them first. Closing drops the states again.
 */
#include "Script/Activity/DailyActivityLayer.h"

#include <algorithm>

#include "Script/Activity/ActivityAction.h"
#include "Script/Activity/ActivityLayerDataCenter.h"
#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyExpeditionDataCenter.h"
#include "Script/GameConfig/DailyPlayTables.h"
#include "Script/Instance/TimingActivityMgr.h"
#include "host/services/ParticleManager.h"
#include "host/services/TimeManager.h"

namespace {
using namespace ActivityLayerDataCenter;

constexpr const char* kRowFrame = "map_ui_dailyreward_FRAME_ACTIVITY_BUTTON_LIST";
constexpr const char* kLeftFrame = "map_ui_dailyreward_FRAME_ACTIVITY_BUTTON_FUNCTION1";
constexpr const char* kIconFrame = "map_ui_dailyreward_FRAME_ACTIVITY_ICON_FUNCTION1";
constexpr int kIconZ = 1, kTextZ = 10, kDescriptionZ = 11, kStateZ = 12;
const ButtonLook kLeftLook{kLeftFrame, "map_ui_dailyreward_FRAME_ACTIVITY_BUTTON_FUNCTION1_LOCK", -130};
const ButtonLook kRightLook{"map_ui_dailyreward_FRAME_ACTIVITY_BUTTON_FUNCTION2",
                            "map_ui_dailyreward_FRAME_ACTIVITY_BUTTON_FUNCTION2_LOCK", -130};

// The ids come out of the map in ascending order and the sort is stable, so activities with equal
// `order` stay sorted by id. One without an `order` counts as 100: with orders 5, none and 200 it
// lands in the middle.
std::vector<int> activitiesInOrder() {
    constexpr std::string_view kOrderOfTheRest = "100";
    std::vector<int> ids;
    for (const auto& [id, state] : Items()) ids.push_back(id);
    std::ranges::stable_sort(ids, {},
                             [&](int id) { return toNumber(Activity[id].find("order").value_or(kOrderOfTheRest)); });
    return ids;
}

// An activity without a held state is not clickable either, since an empty optional is unequal to
// `open`.
bool IsOneButtonCanClick(int id) { return GetOneDailyActivityItemState(id) == ActivityState::open; }

class DailyActivityLayer : public Screen {
public:
    static const ScreenStyle style;

    void FlushAllItem() {
        for (const auto& [id, entry] : entries_) showState(id, entry);
    }

private:
    // What showState needs to repaint one activity. The pointers do not own the controls, so an
    // entry is of use only as long as the drawn list exists.
    struct Entry {
        Button* button;
        RIDUD::UILabelTTF* state;  // open or closed
        Row guide;                 // holds the particle that draws the eye to a timed activity
    };

    // The order matters: showActivities lists what Items() holds, so the states must be filled
    // before it, and the expedition's mark needs the entries that showActivities creates.
    void InitLayer() override {
        ResetValue();
        InitAllData();
        onTap("closeBtn", [this] { destroy(); });
        onEvent(GM_EXPEDITION_STATUS, [this] { checkExpeditionSmallIcon(); });
        showCaptions(*this, {{"text_tile", "M_ACTIVITY_TITLE"}, {"text", "Activity_Text"}});
        startClock();
        waitForActivityReceivedTimeMsg();
        showActivities();
        checkExpeditionSmallIcon();
    }

    void onClosed(CloseWay) override { ResetValue(); }

    // The server's time is read once and then counted on locally, one second for each tick. The
    // lambda is mutable because it keeps its own count between ticks.
    void startClock() {
        const std::string time = TimeManager::Get()->getCurServerTimeQOR();
        label("SeverTime").setString("Server Time " + time);
        every(1, [this, seconds = secondsOfDay(time, ':')]() mutable {
            seconds = plus(seconds, 1);
            label("SeverTime")
                .setString(
                    fillText("Server Time %02d:%02d:%02d", {seconds / 3600 % 24, seconds / 60 % 60, seconds % 60}));
        });
    }

    // Steps through the ids in pairs. Five ids give rows that start at 0, 2 and 4, and the last
    // row gets a left button alone.
    void showActivities() {
        const std::vector<int> ids = activitiesInOrder();
        for (size_t left = 0; left < ids.size(); left += 2) {
            const Row row = Row::tappable(list("scrollList"), kDailyRewardSheet, kRowFrame, kRowFrame);
            addActivity(row, ids[left], kLeftLook);
            if (left + 1 < ids.size()) addActivity(row, ids[left + 1], kRightLook);
        }
    }

    // Builds one half of a row. The id goes into the button's name and into the tap handler, so
    // neither depends on the place the activity got in the sorted list.
    void addActivity(const Row& row, int id, const ButtonLook& look) {
        Button& button = row.button(numbered("activityList_", id), look.normal, look);
        onTap(button, row.ifInView([this, id] { enter(id); }));
        // The right button is drawn by the frames of the left one.
        const Row face(*button.getCurrentNode(), kDailyRewardSheet, kLeftFrame);
        // An id without an icon keeps its button and texts and just lacks the picture.
        if (const auto icon = GetOneActivityItemIcon(id))
            face.at(kIconZ).picture(kIconFrame, frameOf(KICON_BIN, *icon));
        face.at(kTextZ).label("map_ui_dailyreward_FRAME_ACTIVITY_TEXT_FUNCTIONNAME1",
                              GetOneActivityItemName(id).value_or(""), {.size = 16, .align = Align::centre});
        face.at(kTextZ).label("map_ui_dailyreward_FRAME_ACTIVITY_TEXT_FUNCTIONTIME1",
                              GetOneActivityItemTimeDescription(id).value_or(""),
                              {.size = id == kBestFighterActivity ? 14 : 16});
        face.at(kDescriptionZ)
            .label("map_ui_dailyreward_FRAME_ACTIVITY_TEXT_DESCRIPTION1",
                   GetOneActivityItemDescription(id).value_or(""), {.size = 14, .align = Align::centre});
        // Created empty, because showState below fills in the text and colour, as it does on every
        // later repaint.
        auto& state = face.at(kStateZ).label("map_ui_dailyreward_FRAME_ACTIVITY_TEXT_FUNCTIONSTATE1", "",
                                             {.size = 16, .align = Align::centre});
        const Entry entry{&button, &state, face.at(kTextZ).cell()};
        entries_.emplace(id, entry);
        showState(id, entry);
    }

    // Brings one activity's button, guide particle and state label in line with the held state. It
    // serves both the first drawing and later repaints, so it must give the same result when run
    // again.
    static void showState(int id, const Entry& entry) {
        enableOrDarken(*entry.button, IsOneButtonCanClick(id));
        // Cleared before the test: otherwise repaints would pile up particles, and one would stay
        // after the blinking has ended.
        entry.guide.clear();
        if (isActivityTypeNotZero(id) && GetBlinkStateByActivityId(id))
            entry.guide.put(kIconFrame,
                            ParticleManagerX::sharedManager()->getParticles_uieffect("particle_effect_taskguide"));
        const auto [text, color] = GetOneActivityItemStateContent(id);
        entry.state->setString(text);
        entry.state->setColor(color);
    }

    void checkExpeditionSmallIcon() {
        constexpr int kExpeditionActivity = 6330;
        // The event can arrive for a calendar in which the expedition has no entry; then there is
        // nothing to mark.
        if (const auto entry = entries_.find(kExpeditionActivity); entry != entries_.end())
            setMark(*entry->second.button, hasOpendExpedition());
    }

    // The checks run from state to level to action. A closed activity is ignored without a word, a
    // level that is too low gets a message with the level needed, and an activity without an
    // action does nothing. The level has to be asked here because a timed activity can be open for
    // a hero who may not enter it yet.
    void enter(int id) {
        if (!IsOneButtonCanClick(id)) return;
        if (const auto [allowed, level] = IsUserLevelCanEnter(id); !allowed)
            return ShowMessage(numbered(localized("M_ACTIVITY_LEVEL_ERROR_1"), level) +
                               localized("M_ACTIVITY_LEVEL_ERROR_2"));
        const ActivityAction* action = actionOfActivity(id);
        if (!action) return;
        // The hunter and escort actions ask for this; the others open their screen while the
        // calendar is still there. `action` points into a static table, so it outlives the
        // calendar.
        if (action->closesCalendarFirst) destroy();
        action->open();
        destroy();
    }

    std::map<int, Entry> entries_;  // by activity id
};

const ScreenStyle DailyActivityLayer::style{.tag = UITagTable::DailyActivityLayer,
                                            .file = "ActivityUI",
                                            .layout = "ActivityUI",
                                            .onStack = true,
                                            .closesOn = ClosesOn::layerCloseAndDisconnect,
                                            .watchesForTheRun = true};

// Ties the calendar's tag to its opener, so that it can be opened by tag as well as by a direct
// call.
const Route route{UITagTable::DailyActivityLayer, openDailyActivityLayer};
}  // namespace

void openDailyActivityLayer() { openScreen<DailyActivityLayer>(); }

void FlushAllItem() {
    if (auto calendar = findScreen<DailyActivityLayer>()) calendar->FlushAllItem();
}
