// Reads the words of a console command. One that is missing or malformed is a ClientError that asks for `what`.
#pragma once
#include <istream>
#include <string>
#include <utility>

#include "client/ClientError.h"
#include "client/FieldValues.h"
#include "runtime/bridge/Value.h"
#include "runtime/parseNumber.h"

bool hasMore(std::istream& words);
std::string word(std::istream& words, const char* what);  // may stand in quotes
std::string rest(std::istream& words);
std::string quotedOrRest(std::istream& words);
Value argument(std::istream& words);  // a number, true, false, nothing, a player, or a text

template <class Number>
Number number(std::istream& words, const char* what) {
    const auto whole = wholeNumberOf(word(words, what));
    if (!whole || !std::in_range<Number>(*whole)) throw ClientError(std::string("which ") + what + ", as a number?");
    return static_cast<Number>(*whole);
}
