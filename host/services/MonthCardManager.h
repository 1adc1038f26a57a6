// The month card.
#pragma once

class MonthCardManager {
public:
    static MonthCardManager* Get();
    bool hasMonthCard() const { return owned_; }

    void setMonthCard(bool owned) { owned_ = owned; }

private:
    bool owned_ = false;
};
