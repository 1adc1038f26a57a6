// A row of the title screen. Its texts are fixed when it is drawn; only its action follows the title's status.
#pragma once
#include "Script/Common/Row.h"

class TitleRow {
public:
    TitleRow(UIScrollList& list, int titleId);
    void showStatus() const;

    const Row& row() const { return row_; }
    Button& attributeButton() const { return *attribute_; }
    Button& actionButton() const { return *action_; }

private:
    int titleId_;
    Row row_;
    Node *grey_, *cost_;
    IconButton *attribute_, *action_;
    RIDUD::UILabelTTF* actionLabel_;
};

int prerequisiteOf(int titleId);            // the title that must be learned first, 0 for none
std::string prerequisiteText(int titleId);  // the same in words
