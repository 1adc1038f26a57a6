// One of the four holes on the gem screen.
#pragma once
#include "Script/Common/Controls.h"
#include "host/services/ItemRecord.h"

class EnchaseGemStoneTable {
public:
    EnchaseGemStoneTable(const Controls& layout, int hole) : layout_(layout), index_(hole) {}

    void setGem(const EquipHole& hole);
    void unselectItem(bool open);  // shows the hole without a gem
    void changeLockState(bool locked) const;

    int index() const { return index_; }
    bool holdsGem() const { return gemId_ != 0; }
    Button& iconBtn() const { return layout_.button(own("armoryBt")); }
    Button& lockBtn() const { return layout_.button(own("armoryAttributeBt")); }

private:
    std::string own(const char* control) const { return numbered(control, index_); }
    void showOpen(bool open) const;

    Controls layout_;
    int index_;
    int gemId_ = 0;
};
