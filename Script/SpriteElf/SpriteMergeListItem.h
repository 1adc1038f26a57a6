// The companions that may go into a merge, and their rows.
#pragma once
#include <deque>

#include "Script/Common/Row.h"
#include "Script/Fairy/PlayerFairyInfo.h"

std::deque<PlayerFairyInfo> getMergeCandidates();  // in the order of the list

struct SpriteMergeListItem {
    Row row;  // tappable
    Row selectedFrame;
    int pos;

    static SpriteMergeListItem create(UIScrollList& list, const PlayerFairyInfo& fairy);
    void setSelected(bool selected) const;
};
