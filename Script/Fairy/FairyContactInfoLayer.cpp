/*
 * Fills a dialog with one row for each occupied slot of a line-up. The screen keeps the player id
 * it was opened with, because InitLayer needs it to look into the right roster: without an id that
 * is the player's own. A roster that hasn't come counts as empty, so the list then has no rows.
 */
#include "Script/Fairy/FairyContactInfoLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyContactListItem.h"
#include "Script/Fairy/FairyDataCenter.h"

namespace {
constexpr struct {
    int first, count;
} kSlots[] = {{FAIRY_POS_START_BTL, 2}, {FAIRY_POS_START_AST, 2}, {FAIRY_POS_START_PRT, 6}};

class FairyContactInfoLayer : public Screen {
public:
    static const ScreenStyle style;
    explicit FairyContactInfoLayer(std::optional<PlayerId> playerId = {}) : playerId_(playerId) {}

private:
    void InitLayer() override {
        onTap("closeBt", [this] { closeWithClick(); });
        // Rows follow the order of kSlots, and an empty slot leaves no gap. The peeked pointer
        // goes straight into the row and isn't kept by the screen.
        for (const auto [first, count] : kSlots)
            for (int pos = first; pos < first + count; ++pos)
                if (const PlayerFairyInfo* fairy = peekFairy(pos, playerId_))
                    addFairyContactListItem(list("contentList"), *fairy);
    }

    std::optional<PlayerId> playerId_;
};

const ScreenStyle FairyContactInfoLayer::style{.tag = UITagTable::FairyContactInfoLayer,
                                               .file = "FairyContactUI",
                                               .layout = "FairyContactLayout",
                                               .zOrder = 30,
                                               .dim = 180,
                                               .closesOn = ClosesOn::nothing};

const Route route{UITagTable::FairyContactInfoLayer, [] { openFairyContactInfoLayer(); }};
}  // namespace

void openFairyContactInfoLayer(std::optional<PlayerId> playerId) { openScreen<FairyContactInfoLayer>(playerId); }
