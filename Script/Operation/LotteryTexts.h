// The two lists beside the turntable: its explanation, and the feed of prizes.
#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "host/ui/ScrollList.h"

// The text's pieces are divided by "$"; its lines begin with the third.
void showLotteryExplanation(UIScrollList& list, std::string_view text);

// Holds a hundred lines at most, and starts empty again when it would hold more.
class PrizeFeed {
public:
    void makeRoomFor(size_t lines);
    void add(std::string who, std::string what);
    // The newest line first. The list stays scrolled as it is, unless the feed has been emptied meanwhile.
    void show(UIScrollList& list);

private:
    struct Line {
        std::string who, what;
    };
    std::vector<Line> lines_;
    bool wasEmptied_ = false;  // since it was shown last
};
