/*
 * Turns numbers into text and does 64-bit arithmetic that stops at the ends of the range. Sums
 * limit one operand before adding, products are first estimated in double, and conversions check
 * the range before they cast.
 */
#include "Script/Common/Numbers.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <limits>

#include "host/services/MainMenuLayer.h"

namespace {
constexpr int64_t kLeast = std::numeric_limits<int64_t>::min(), kMost = std::numeric_limits<int64_t>::max();
constexpr double kBeyond = 0x1p63;  // the first number above kMost
}  // namespace

std::string numberText(double number) {
    char digits[32];
    std::snprintf(digits, sizeof digits, "%.14g", number + 0.0);  // 0, not -0
    return digits;
}

std::string amountText(int64_t amount) { return MainMenuLayer::GetNumByFormat(static_cast<double>(amount)); }

// With a = kMost - 3 and b = 10, `a` is first lowered to kMost - 10, so the sum is exactly kMost.
int64_t plus(int64_t a, int64_t b) { return b > 0 ? std::min(a, kMost - b) + b : std::max(a, kLeast - b) + b; }
int64_t minus(int64_t a, int64_t b) { return b > 0 ? std::max(a, kLeast + b) - b : std::min(a, kMost + b) - b; }

int64_t times(int64_t a, int64_t b) {
    const double about = static_cast<double>(a) * static_cast<double>(b);
    if (std::abs(about) < kBeyond * 0.999) return a * b;  // the margin covers the rounding of `about`
    return about > 0 ? kMost : kLeast;
}

int toInt(int64_t number) {
    return static_cast<int>(
        std::clamp<int64_t>(number, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

int64_t roundDown(double number) {
    // NaN fails every comparison, so it would slip past the range check to a cast that is
    // undefined for it.
    if (std::isnan(number)) return 0;
    if (std::abs(number) >= kBeyond) return number > 0 ? kMost : kLeast;
    // Rounds towards minus infinity: -1.5 gives -2, where the cast alone would give -1.
    return static_cast<int64_t>(std::floor(number));
}

double share(double part, double whole) { return whole > 0 ? std::clamp(part / whole, 0.0, 1.0) : 0; }
