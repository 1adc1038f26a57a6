// Where the activities of the calendar lead.
#pragma once
#include <string_view>

struct ActivityAction {
    std::string_view type;  // as `itemTypeList` names it
    void (*open)();
    bool closesCalendarFirst = false;  // else it closes afterwards
};

const ActivityAction* actionOfActivity(int id);  // null when it has none
