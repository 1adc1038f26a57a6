/*
 * Splits scripts into commands and replaces each ${...} in them by a value. fillPlaceholders()
 * finds the places, evaluate() decides between a plain value and a calculation, and valueOf()
 * looks up a single term in the clock, the hero, the items, the notes or the lists. A term that
 * none of these knows is taken as a field of the request that is being answered. Whatever can't be
 * resolved throws, so no half-filled command is returned.
 */
#include "client/ConsoleScript.h"

#include <algorithm>
#include <iomanip>
#include <map>
#include <sstream>

#include "Script/Common/Numbers.h"
#include "Script/GameConfig/Cells.h"
#include "client/ClientError.h"
#include "client/Words.h"
#include "client/fields/FairyFields.h"
#include "client/fields/HeroFields.h"
#include "client/fields/ListedPlayers.h"
#include "client/fields/PieceFields.h"
#include "host/services/ItemManager.h"
#include "host/services/TimeManager.h"
#include "host/services/UserData.h"
#include "runtime/Files.h"
#include "runtime/bridge/RunState.h"
#include "runtime/parseNumber.h"

namespace {
constexpr int64_t kDay = 24 * 60 * 60;

// The transparent comparison lets keptNumber() search with a string_view without building a
// string.
RunState<std::map<std::string, int64_t, std::less<>>> notes;

// FIELD is the field's first value, FIELD[2] its third, FIELD[] the list of all.
std::string fieldOf(const FieldValues& request, std::string_view term) {
    // For "id[2]" the bracket is at 2 and the index is the 5 - 2 - 2 = 1 character between the
    // brackets. "id[]" leaves an empty index, which asks for the list, and a term without brackets
    // reads value 0.
    const size_t bracket = term.ends_with(']') ? term.find('[') : term.npos;
    const std::vector<std::string> values = valuesWithPiece(request, term.substr(0, bracket));
    const std::string_view index = bracket == term.npos ? "0" : term.substr(bracket + 1, term.size() - bracket - 2);
    if (index.empty()) {
        std::string list;
        for (const std::string& value : values) list += (list.empty() ? "" : ", ") + value;
        return "[" + list + "]";
    }
    // An index that is no number becomes -1 and fails like one past the end. A field without
    // values fails too, even for its first.
    const int64_t place = wholeNumberOf(index).value_or(-1);
    if (place < 0 || place >= std::ssize(values)) throw ClientError("there is no value " + std::string(term));
    return values[static_cast<size_t>(place)];
}

// The order of the tests matters: the fixed words and prefixes come first, so a field of the
// request named "now" can't be reached.
std::string valueOf(std::string_view term, const FieldValues& request) {
    const int64_t now = TimeManager::Get()->getCurServerTime();
    if (term == "now") return std::to_string(now);
    // Cuts the time down to a full day: 200000 % 86400 is 27200, which leaves 172800.
    if (term == "today") return std::to_string(now - now % kDay);
    // Has to stand before keptNumber(), which treats every term with "hero." as a number. The
    // quotes keep a name with blanks or quotes together as one value.
    if (term == "hero.name") return (std::ostringstream() << std::quoted(UserData::getUserName())).str();
    if (const auto kept = keptNumber(term)) return std::to_string(*kept);
    if (term.starts_with("listed.")) return listedField(toNumber(fieldOf(request, "userid")), term.substr(7));
    if (term.starts_with("fairy.")) {
        // Requests name the position in one of two ways; "fairy_pos" is tried when "pos" has no
        // value.
        const std::string pos = fieldOf(request, request.valuesOf("pos").empty() ? "fairy_pos" : "pos");
        return std::to_string(fairyField(toInt(toNumber(pos)), term.substr(6)));
    }
    return wholeNumberOf(term) ? std::string(term) : fieldOf(request, term);
}

// Of terms joined by +, -, *, / and %.
int64_t calculate(std::string_view expression, const FieldValues& request) {
    // Splits at the operator that is applied last. Sums are looked for first, so 2+3*4 becomes 2
    // and 3*4, which is 14. The last sign is taken so that equal ranks go from left to right:
    // 10-3-2 becomes 10-3 and 2, which is 5. There are no parentheses.
    const size_t sum = expression.find_last_of("+-");
    const size_t at = sum != expression.npos ? sum : expression.find_last_of("*/%");
    if (at == expression.npos) {
        if (auto number = wholeNumberOf(valueOf(expression, request))) return *number;
        throw ClientError(std::string(expression) + " is no number");
    }
    const int64_t left = calculate(expression.substr(0, at), request);
    const int64_t right = calculate(expression.substr(at + 1), request);
    if (expression[at] == '/' || expression[at] == '%') {
        // Refusing negative divisors as well also rules out the smallest int64_t divided by -1,
        // which would overflow.
        if (right <= 0) throw ClientError(std::string(expression) + " divides by no number above 0");
        return expression[at] == '/' ? left / right : left % right;
    }
    int64_t result;
    // Overflow of signed numbers is undefined in C++, so these built-ins report it instead.
    const bool overflows = expression[at] == '+'   ? __builtin_add_overflow(left, right, &result)
                           : expression[at] == '-' ? __builtin_sub_overflow(left, right, &result)
                                                   : __builtin_mul_overflow(left, right, &result);
    if (overflows) throw ClientError(std::string(expression) + " is too large");
    return result;
}

std::string evaluate(std::string expression, const FieldValues& request) {
    constexpr size_t kLongest = 200;  // keeps the calculation's recursion shallow
    if (expression.size() > kLongest) throw ClientError("a ${...} is too long");
    std::erase(expression, ' ');
    // Without an operator the value may be text, such as a name or a list; in a calculation each
    // term must be a whole number.
    if (expression.find_first_of("+-*/%") == expression.npos) return valueOf(expression, request);
    return std::to_string(calculate(expression, request));
}
}  // namespace

void note(const std::string& name, int64_t number) { (*notes)[name] = number; }

// An empty result means that the term has none of the three prefixes and valueOf() should look
// further. A note that wasn't set counts as 0, so a script can add to it without a first value.
std::optional<int64_t> keptNumber(std::string_view term) {
    if (term.starts_with("hero.")) return heroField(term.substr(5));
    if (term.starts_with("item.")) return ItemManager::Get()->getItemNumberById(numberIn<int>(term.substr(5)));
    if (!term.starts_with("note.")) return std::nullopt;
    const auto noted = notes->find(term.substr(5));
    return noted == notes->end() ? 0 : noted->second;
}

// A line indented deeper than its command's first line continues it; one at the same depth or less
// begins the next. So a script may be indented as a whole. Continuations keep their line break and
// indent, and don't move the depth that later lines are compared with. Blank lines and comments
// are dropped, even in the middle of a command.
std::vector<std::string> commandsOf(const std::string& script) {
    std::vector<std::string> commands;
    size_t commandIndent = 0;
    std::istringstream lines(script);
    for (std::string line; std::getline(lines, line);) {
        if (line.ends_with('\r')) line.pop_back();
        const size_t indent = line.find_first_not_of(" \t");
        if (indent == line.npos || line[indent] == '#') continue;
        if (!commands.empty() && indent > commandIndent) {
            commands.back() += '\n' + line;
        } else {
            commands.push_back(line.substr(indent));
            commandIndent = indent;
        }
    }
    return commands;
}

std::string readScript(const std::filesystem::path& file) {
    const auto content = readFile(file);
    if (!content) throw ClientError("there is no " + file.string());
    return {content->begin(), content->end()};
}

std::vector<std::filesystem::path> scriptsIn(const std::filesystem::path& folder) {
    std::vector<std::filesystem::path> files;
    std::error_code noFolder;
    // With the error code a folder that doesn't exist yields an empty list instead of an
    // exception. The order of a directory's entries is unspecified, hence the sorting.
    for (const auto& entry : std::filesystem::directory_iterator(folder, noFolder))
        if (entry.path().extension() == ".txt") files.push_back(entry.path());
    std::ranges::sort(files);
    return files;
}

std::string fillPlaceholders(const std::string& command, const FieldValues& request) {
    std::string filled;
    size_t done = 0;
    // The search goes on behind the last placeholder in the original text, so a value that has
    // "${" in it isn't evaluated again. With 10 coins "hero coin ${hero.coin+5}" has its "${" at
    // 10 and its "}" at 23; the 11 characters between them give 15, and the result is "hero coin
    // 15".
    for (size_t begin; (begin = command.find("${", done)) != command.npos;) {
        const size_t end = command.find('}', begin);
        if (end == command.npos) throw ClientError("a ${ has no end");
        filled += command.substr(done, begin - done) + evaluate(command.substr(begin + 2, end - begin - 2), request);
        done = end + 1;
    }
    return filled + command.substr(done);
}
