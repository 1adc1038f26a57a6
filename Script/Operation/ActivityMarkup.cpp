/*
 * Reads the small text formats of the activity tables: slash-separated triples, '$'-ended segments
 * with ids between '#' marks, '&'-ended info texts, and turntable settings. The helpers consume a
 * view from the front, so a parser goes on where the last step stopped. Malformed parts are
 * skipped or replaced by defaults instead of being reported.
 */
#include "Script/Operation/ActivityMarkup.h"

#include <algorithm>

#include "Script/Common/Numbers.h"
#include "runtime/parseNumber.h"

namespace {
constexpr std::string_view kDigits = "0123456789";

// These take from the front of the text, and leave it as it is when it begins otherwise.
bool take(std::string_view& text, std::string_view front) {
    if (!text.starts_with(front)) return false;
    text.remove_prefix(front.size());
    return true;
}

// "12/3" gives 12 and leaves "/3". Without a leading digit the result is false and the text is
// unchanged.
bool takeNumber(std::string_view& text, int64_t& number) {
    const size_t length = std::min(text.find_first_not_of(kDigits), text.size());
    number = toNumber(text.substr(0, length));
    text.remove_prefix(length);
    return length > 0;
}

// Text behind the last end mark is dropped: "a$b" gives "a" alone.
std::vector<std::string_view> piecesEndingAt(char end, std::string_view text) {
    std::vector<std::string_view> found;
    for (size_t at; (at = text.find(end)) != text.npos; text.remove_prefix(at + 1)) found.push_back(text.substr(0, at));
    return found;
}

// A closing mark is used up with its id, so "#12##34#" gives 12 and 34, but "#12#34#" gives just
// 12.
std::vector<int> enclosedIds(std::string_view text) {
    std::vector<int> ids;
    for (size_t at; (at = text.find('#')) != text.npos;) {
        text.remove_prefix(at + 1);
        if (int64_t id; takeNumber(text, id) && take(text, "#")) ids.push_back(toInt(id));
    }
    return ids;
}
}  // namespace

// A broken triple is skipped and the search goes on at the next digit: "1/2,4/5/6" gives 4/5/6.
// The loop ends because each round takes at least one digit.
std::vector<Triple> triplesOf(std::string_view list) {
    std::vector<Triple> triples;
    for (size_t at; (at = list.find_first_of(kDigits)) != list.npos;) {
        list.remove_prefix(at);
        if (Triple triple; takeNumber(list, triple.first) && take(list, "/") && takeNumber(list, triple.second) &&
                           take(list, "/") && takeNumber(list, triple.third))
            triples.push_back(triple);
    }
    return triples;
}

// The third number must be present but is not kept: "5/10/1" gives item 5 with count 10, while
// "5/10" gives nothing.
std::vector<ItemPair> rewardsOf(std::string_view list) {
    std::vector<ItemPair> rewards;
    for (const Triple& triple : triplesOf(list)) rewards.push_back({triple.first, triple.second});
    return rewards;
}

std::vector<Segment> segmentsOf(std::string_view content) {
    std::vector<Segment> segments;
    for (std::string_view piece : piecesEndingAt('$', content))
        segments.push_back({std::string(piece), piece.find('#') != piece.npos, enclosedIds(piece)});
    return segments;
}

std::vector<std::string> infoStrListOf(std::string_view text) {
    std::vector<std::string> texts;
    for (std::string_view piece : piecesEndingAt('&', text))
        if (!piece.empty()) texts.emplace_back(piece);
    return texts;
}

// Fills the first %d and leaves later ones as they stand: "%d of 100%%" with 30 becomes "30 of
// 100%".
std::string withAmount(std::string_view text, int64_t amount) {
    std::string result;
    for (bool filled = false; !text.empty();) {
        if (take(text, "%%")) {
            result += '%';
        } else if (!filled && take(text, "%d")) {
            result += std::to_string(amount);
            filled = true;
        } else {
            result += text.front();
            text.remove_prefix(1);
        }
    }
    return result;
}

// Uses the first triple, with channels capped at 255: "300/20/10" gives 255, 20, 10. Without a
// triple the default colour is returned.
Color3 fontColorOf(std::string_view text) {
    const std::vector<Triple> triples = triplesOf(text);
    if (triples.empty()) return {};
    auto channel = [](int64_t value) { return static_cast<int>(std::min<int64_t>(value, 255)); };
    return {channel(triples[0].first), channel(triples[0].second), channel(triples[0].third)};
}

TurntableSettings turntableSettingsOf(std::string_view extend_2) {
    std::optional<int64_t> fields[4];
    for (int field = 3; field > 0; --field) {  // from the end: surplus slashes spoil the first field only
        const size_t slash = extend_2.rfind('/');
        // Fewer than three slashes give the default settings as a whole.
        if (slash == extend_2.npos) return {};
        fields[field] = wholeNumberOf(extend_2.substr(slash + 1));
        extend_2 = extend_2.substr(0, slash);
    }
    fields[0] = wholeNumberOf(extend_2);
    // The third field stays empty when it is not a number; the others become 0.
    return {fields[0].value_or(0), fields[1].value_or(0), fields[2], fields[3].value_or(0)};
}
