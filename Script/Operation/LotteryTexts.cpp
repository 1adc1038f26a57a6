/*
 * Fills the two text lists of the turntable. The explanation is rebuilt from the given text and
 * three fixed lines, while the feed keeps its own lines and redraws them all on each show.
 */
#include "Script/Operation/LotteryTexts.h"

#include <utility>

#include "Script/Common/Kit.h"
#include "Script/Common/RichText.h"

namespace {
constexpr Color3 kTextColor{255, 227, 182}, kNameColor{254, 174, 49};
}  // namespace

void showLotteryExplanation(UIScrollList& list, std::string_view text) {
    constexpr int kFontSize = 16;
    // "a$b$c$d" gives the lines c and d; with fewer than three pieces only the fixed lines below
    // appear.
    for (std::string_view line : pieces(text, '$') | std::views::drop(2))
        addTextLine(list, kFontSize, {{std::string(line), kTextColor}});
    for (const char* key : {"M_TURNTABLE_EXPLANATION_2", "M_TURNTABLE_EXPLANATION_6", "M_TURNTABLE_EXPLANATION_QOR"})
        addTextLine(list, kFontSize, {{localized(key), kTextColor}});
    list.scrollToStart();
}

void PrizeFeed::makeRoomFor(size_t lines) {
    constexpr size_t kMostLines = 100;
    // With 98 lines held, 2 more fit, but 3 more drop all the old ones.
    if (lines_.size() + lines <= kMostLines) return;
    lines_.clear();
    wasEmptied_ = true;
}

void PrizeFeed::add(std::string who, std::string what) {
    makeRoomFor(1);
    lines_.push_back({std::move(who), std::move(what)});
}

void PrizeFeed::show(UIScrollList& list) {
    constexpr int kFontSize = 20;
    // The offset is read before the list is cleared.
    const Point view = std::exchange(wasEmptied_, false) ? Point{} : list.getContentOffset();
    list.clearChildrens();
    for (auto line = lines_.rbegin(); line != lines_.rend(); ++line)
        addTextLine(list, kFontSize, {{line->who + " ", kNameColor}, {line->what, kTextColor}});
    list.setContentOffset(view);
}
