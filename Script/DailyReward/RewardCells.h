// The list of both daily reward hubs: two rewards to a row, each a button with an icon, a name and a state.
#pragma once
#include <string>

#include "Script/Common/Lists.h"

struct RewardCell {
    Row row;
    Button& button;
    RIDUD::UILabelTTF& state;
};

class RewardCells {
public:
    RewardCells(UIScrollList& list, const TextStyle& text);  // empties the list
    bool nextIsLeft() const { return count_ % 2 == 0; }
    RewardCell add(const std::string& normalFrame, const std::string& pressedFrame, const std::string& iconFrame,
                   const std::string& name);

private:
    TwoToARow cells_;
    TextStyle text_;
    int count_ = 0;
};

std::string claimStateText(bool claimed);
