/*
 * Turns a path into a control that is on screen and carries out a gesture on it. What may catch a
 * touch is asked from front to back: the busy overlay, then an open dialog, then, for tap and
 * touch, the layers. A touch that the overlay or a layer takes ends quietly with a line in the
 * log, whereas an open dialog or an unfit control throws.
 */
#include "client/Finger.h"

#include <algorithm>
#include <limits>

#include "client/ClientError.h"
#include "client/FieldValues.h"
#include "client/ScreenTree.h"
#include "host/engine/TableView.h"
#include "host/services/Dialogs.h"
#include "host/services/ScreenStack.h"
#include "host/ui/ScrollList.h"
#include "host/ui/Widgets.h"
#include "runtime/Log.h"
#include "runtime/parseNumber.h"

namespace {
// Needs an open dialog, since it reads the last one. Choices a and b give "a dialog is open, tap a
// or b".
[[noreturn]] void refuseForDialog() {
    std::string names;
    for (const Dialog::Choice& choice : Dialog::open().back().choices)
        names += (names.empty() ? " " : " or ") + choice.name;
    throw ClientError("a dialog is open, tap" + names);
}

bool overlayTakesTouch() {
    const auto& keys = WaitingLayerManager::Get()->keys();
    if (!keys.empty()) hostLog("the busy overlay took the touch, it waits for " + *keys.begin());
    return !keys.empty();
}

// False tells the caller to drop the gesture without an error; an open dialog does not return at
// all but throws.
bool reachesScreens() {
    if (overlayTakesTouch()) return false;
    if (!Dialog::open().empty()) refuseForDialog();
    return true;
}

template <class Kind>
Kind& controlAt(const std::string& path, const char* otherwise) {
    auto* control = dynamic_cast<Kind*>(findSeen(path).control());
    if (!control) throw ClientError(path + " " + otherwise);
    return *control;
}

// With a count of 5, "end" gives 4, "4" is taken and "5" refused. With a count of 0, "start" and
// "end" still give 0, but no number passes.
int placeAmong(int count, const std::string& place) {
    if (place == "start") return 0;
    if (place == "end") return std::max(0, count - 1);
    const auto number = wholeNumberOf(place);
    if (number && *number >= 0 && *number < count) return static_cast<int>(*number);
    const std::string question = "to start, end or a number from 0 below " + std::to_string(count) + "?";
    throw ClientError(number ? question : place + " is no number; " + question);
}

// swipe takes a step, not a target: from page 1 to place 3 it gets 2, and a negative step turns
// back.
void turn(ScrollPage& pages, const std::string& place) {
    if (place == "next" || place == "previous") return pages.swipe(place == "next" ? 1 : -1);
    pages.swipe(placeAmong(pages.getPageCount(), place) - pages.getCurrentPage());
}
}  // namespace

void finger::tap(const std::string& path) {
    if (overlayTakesTouch()) return;
    if (!Dialog::open().empty()) {
        if (!Dialog::choose(path)) refuseForDialog();
        return;
    }
    const Seen seen = findSeen(path);
    // A table acts on the row number of its cell, so this comes before the search for a button.
    if (auto* cell = dynamic_cast<TableCell*>(seen.node))
        if (auto* table = dynamic_cast<TableView*>(cell->getParent())) return table->touch(cell->getIndex());
    auto* button = dynamic_cast<Button*>(seen.control());
    if (!button) throw ClientError(path + " is no button");
    if (!button->isEnabled()) throw ClientError(path + " is disabled");
    // The host lets a finger hit a row that is scrolled away; it is the screens that guard against it.
    if (seen.isOutOfView()) hostLog(path + " is out of view");
    if (Layer::touchIsTaken(button->getWorldPosition(), seen.node, button->touchPriority()))
        return hostLog("a layer before " + path + " took the touch");
    // touchIsTaken has already let the layers act on the touch, as touch() relies on, so whether
    // the button is gone has to be asked after it.
    if (!button->isGone()) button->tap();
}

// There is no control to compare the layers with, hence no node and the largest int as the
// priority.
void finger::touch(Point point) {
    if (reachesScreens()) Layer::touchIsTaken(point, nullptr, std::numeric_limits<int>::max());
}

void finger::type(const std::string& path, const std::string& text) {
    controlAt<EditBox>(path, "takes no text").setString(text);
}

void finger::drag(const std::string& from, const std::string& to) {
    if (!reachesScreens()) return;
    // Both ends are looked up before dropOn is called, so a wrong path or kind of control throws
    // before anything is dropped.
    if (!controlAt<IconButton>(from, "can't be dragged").dropOn(controlAt<IconButton>(to, "takes no drops")))
        throw ClientError(from + " does not drop on " + to);
}

void finger::swipe(const std::string& path, const std::string& place) {
    if (!reachesScreens()) return;
    const Seen seen = findSeen(path);
    // A table is matched by its node, pages and lists by their control.
    if (auto* table = dynamic_cast<TableView*>(seen.node)) return table->scrollTo(placeAmong(table->rowCount(), place));
    if (auto* pages = dynamic_cast<ScrollPage*>(seen.control())) return turn(*pages, place);
    auto* list = dynamic_cast<UIScrollList*>(seen.control());
    if (!list) throw ClientError(path + " does not scroll");
    // For a list "end" is a call of its own and not the number of the last item, as it is for a
    // table.
    if (place == "end") return list->swipeToEnd();
    list->swipeTo(placeAmong(static_cast<int>(list->items().size()), place));
}
