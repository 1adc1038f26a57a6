// Reads the words of a console command. One that is missing is a ClientError that asks for `what`; one that is
// malformed or too many is a ClientError that says so.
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
double realNumber(std::istream& words, const char* what);
void expectAtMost(int count, std::istream& words);  // of the words that are left; it takes none of them

[[noreturn]] void refuseNumber(std::string_view text);

template <class Number>
Number numberIn(std::string_view text) {
    const auto whole = wholeNumberOf(text);
    if (!whole || !std::in_range<Number>(*whole)) refuseNumber(text);
    return static_cast<Number>(*whole);
}

template <class Number>
Number number(std::istream& words, const char* what) {
    return numberIn<Number>(word(words, what));
}
