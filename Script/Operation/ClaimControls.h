// The reward icons, counters and claim buttons in the centre's content, and how they follow the server's word.
#pragma once
#include <map>

#include "Script/Common/Controls.h"
#include "Script/Common/Row.h"
#include "Script/Operation/ActivityCentre.h"

// An icon with the item's tip. False, and nothing is drawn, for an item that has no icon.
bool addRewardIcon(const Row& row, const std::string& place, int64_t itemId);

// Empties the content list and the title label for the next group; gives the title's fresh text, to be finished.
HtmlNode& beginContent(const Controls& centre, const std::string& titleLabel);

struct ClaimFrames {
    const char *normal, *pressed, *label;
};
struct ClaimButton {
    Button& button;
    RIDUD::UILabelTTF& label;
};
// Its tap claims the activity, unless there is none or that is claimed already.
ClaimButton drawClaimButton(const Row& row, const ClaimFrames& frames, std::optional<int> activityId,
                            const std::string& text);

class ClaimControls {
public:
    // A claim button that follows its activity's status.
    void addButton(const Row& row, const ClaimFrames& frames, int activityId, const std::string& text, bool enabled);
    void keepButton(int activityId, Button& button) { shown_[activityId].button_item = &button; }
    void keepInfo(int activityId, RIDUD::UILabelTTF& label, std::vector<std::string> infoStrList);
    bool disable(int activityId, const Activity& activity);  // false when no button of it is shown

    // "have/need" of the activity's reward with that number, from 1.
    void addCounter(int activityId, int number, ItemPair needed, RIDUD::UILabelTTF& label,
                    std::optional<int64_t> spent);
    void refreshCounters(int64_t activityId);

private:
    struct Shown {
        Weak<Button> button_item;
        Weak<RIDUD::UILabelTTF> button_label, info_label;
        std::vector<std::string> infoStrList;
    };
    struct Counter {
        ItemPair needed;
        Weak<RIDUD::UILabelTTF> label;
        void show(std::optional<int64_t> spent) const;
    };
    std::map<int, Shown> shown_;
    std::map<std::pair<int64_t, int>, Counter> counters_;
};
