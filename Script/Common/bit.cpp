/*
 * Each operation first turns its doubles into uint32_t through bitsOf(), then works on those and
 * returns a double, which holds every 32-bit value exactly.
 */
#include "Script/Common/bit.h"

#include <cstdint>
#include <string>

#include "runtime/Log.h"

namespace {
uint32_t bitsOf(double number) {
    // Written as a negation so that NaN gives 0 too.
    if (!(number > 0)) return 0;
    // The limit is tested first because casting a double beyond the range is undefined.
    return number >= 4294967295.0 ? UINT32_MAX : static_cast<uint32_t>(number);
}
}  // namespace

bit::BitArray bit::d2b(double number) {
    BitArray bits;
    for (int place = 0; place < 32; ++place)
        bits[static_cast<size_t>(place)] = static_cast<int>(bitsOf(number) >> (31 - place) & 1);
    return bits;
}

double bit::b2d(const BitArray& bits) {
    double number = 0;
    // Each digit doubles what came before: 1, 0, 1 gives 1, 2, 5.
    for (int digit : bits) number = number * 2 + digit;
    return number;
}

void bit::print(const BitArray& bits) {
    std::string digits;
    for (int digit : bits) digits += std::to_string(digit);
    hostLog(digits);
}

double bit::_and(double a, double b) { return bitsOf(a) & bitsOf(b); }
double bit::_or(double a, double b) { return bitsOf(a) | bitsOf(b); }
double bit::_xor(double a, double b) { return bitsOf(a) ^ bitsOf(b); }
double bit::_not(double a) { return ~bitsOf(a); }
// C++ leaves a shift of 32 bits by 32 or more undefined, hence the test.
double bit::_lshift(double a, int count) { return count < 0 || count > 31 ? 0 : bitsOf(a) << count; }
double bit::_rshift(double a, int count) { return count < 0 || count > 31 ? 0 : bitsOf(a) >> count; }
