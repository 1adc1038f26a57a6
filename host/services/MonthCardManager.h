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
    bool hasMonthCard() const { return card_.card_id != 0; }
    MonthCard* getOneMonthCard() { return hasMonthCard() ? &card_ : nullptr; }  // null without a card

    // ---- only in the stand-in

    void setMonthCard(MonthCard card) { card_ = card; }

private:
    MonthCard card_;
};
