/*
 * Cuts a command's stream into words and turns them into values, each reader taking its part off
 * the front and leaving the rest for the next. The readers of numbers build on the one for plain
 * words, so a number may stand in quotes too. The check on the count of words reads ahead and then
 * rewinds, so the stream has to be one that can seek.
 */
#include "client/Words.h"

#include <cmath>
#include <iomanip>
#include <set>

#include "host/services/UserData.h"
#include "runtime/bridge/RunState.h"
#include "runtime/parseNumber.h"

namespace {
// "@hero", or another player by the number of the account: "@100234".
const PlayerId* playerNamed(std::string_view name) {
    // Elements of a set stay where they are when others are added, so a pointer handed out earlier
    // still holds, and a player named twice has one address.
    static RunState<std::set<PlayerId>> named;  // they pass by pointer
    const auto account = wholeNumberOf(name.substr(1));
    if (!account && name != "@hero") throw ClientError("which player, as @hero or @NUMBER?");
    return &*named->insert(account ? PlayerIdMake(*account, 0, 0) : UserData::getUserId()).first;
}
}  // namespace

bool hasMore(std::istream& words) { return !(words >> std::ws).eof(); }

std::string word(std::istream& words, const char* what) {
    std::string text;
    const bool isQuoted = (words >> std::ws).peek() == '"';
    if (!(words >> std::quoted(text)))
        throw ClientError(isQuoted ? "a quote has no end" : std::string("which ") + what + "?");
    return text;
}

std::string rest(std::istream& words) {
    std::string text;
    std::getline(words >> std::ws, text, '\0');
    return text;
}

std::string quotedOrRest(std::istream& words) {
    if ((words >> std::ws).peek() != '"') return rest(words);
    expectAtMost(1, words);
    return word(words, "text");
}

Value argument(std::istream& words) {
    // Noted before the word is read, as that strips the quotes: "12" stays a text while a bare 12
    // becomes a whole number.
    const bool isText = (words >> std::ws).peek() == '"';
    std::string text = word(words, "argument");
    if (isText) return text;
    if (text == "true" || text == "false") return text == "true";
    if (text == "nothing") return {};
    if (text.starts_with('@')) return playerNamed(text);
    if (const auto whole = wholeNumberOf(text)) return *whole;
    if (const auto real = parseNumber<double>(text)) return *real;
    return text;
}

double realNumber(std::istream& words, const char* what) {
    const std::string text = word(words, what);
    const auto real = parseNumber<double>(text);
    if (!real || !std::isfinite(*real)) throw ClientError(text + " is no number");
    return *real;
}

void refuseNumber(std::string_view text) {
    throw ClientError(std::string(text) +
                      (parseNumber<double>(text) ? " is no whole number that fits" : " is no number"));
}

void expectAtMost(int count, std::istream& words) {
    if (!hasMore(words)) return;
    const auto first = words.tellg();
    for (; hasMore(words); word(words, "word"))
        if (count-- == 0) throw ClientError("a word too many, try help");
    // Reading to the end may have left the stream in a failed state, in which seekg would do
    // nothing.
    words.clear();
    words.seekg(first);
}
