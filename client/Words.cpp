#include "client/Words.h"

#include <iomanip>
#include <set>

#include "host/services/UserData.h"
#include "runtime/bridge/RunState.h"
#include "runtime/parseNumber.h"

namespace {
// "@hero", or another player by the number of the account: "@100234".
const PlayerId* playerNamed(std::string_view name) {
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
    return (words >> std::ws).peek() == '"' ? word(words, "text") : rest(words);
}

Value argument(std::istream& words) {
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
