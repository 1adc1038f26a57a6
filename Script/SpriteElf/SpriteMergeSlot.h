// One of the five places around the merge area, as the player sees it.
#pragma once
#include "Script/Common/Controls.h"
#include "Script/Common/Row.h"
#include "Script/Fairy/PlayerFairyInfo.h"

class SpriteMergeSlot {
public:
    static constexpr int kCount = 5;
    SpriteMergeSlot(const Controls& screen, int number);  // from 1

    void show(const PlayerFairyInfo& fairy) const;
    void showFree() const;  // also brings the icon back from its flight
    void hideName() const { name_.setVisible(false); }
    void flyToMergeArea(float seconds) const;

private:
    int number_;
    RIDUD::UILabelTTF& name_;
    Row row_;
    Button& icon_;
    Row addMark_;
};
