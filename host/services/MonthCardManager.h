// The month card.
#pragma once

struct MonthCard {
    int card_id = 0;         // 0: no card
    bool is_alarm = false;   // true when the card no longer pays
    int day_count = 0;       // days left
    int diamond_amount = 0;  // diamonds for each claim
};

class MonthCardManager {
public:
    static MonthCardManager* Get();
    bool hasMonthCard() const { return owned_; }  // whether the player owns a month card

    // ---- only in the stand-in

    void setMonthCard(bool owned) { owned_ = owned; }

private:
    bool owned_ = false;
};
