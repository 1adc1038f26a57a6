// 32-bit operations on plain numbers. A fraction loses its fractional part, a negative number counts as 0 and one
// beyond 32 bits as all ones.
#pragma once
#include <array>

namespace bit {
using BitArray = std::array<int, 32>;  // each 0 or 1, most significant bit first

BitArray d2b(double number);
double b2d(const BitArray& bits);
void print(const BitArray& bits);  // its digits as one line of the log

double _and(double a, double b);
double _or(double a, double b);
double _xor(double a, double b);
double _not(double a);
double _lshift(double a, int count);  // 0 for a count below 0 or above 31
double _rshift(double a, int count);
}  // namespace bit
