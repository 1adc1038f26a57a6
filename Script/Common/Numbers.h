// Numbers as the player reads them, and sums that bear whatever the server sends.
#pragma once
#include <cstdint>
#include <string>

std::string numberText(double number);   // up to 14 significant digits, no trailing zeros: 1.5, 1, 0.05
std::string amountText(int64_t amount);  // in the host's form for amounts

// These stop at the ends of the range instead of running over.
int64_t plus(int64_t a, int64_t b);
int64_t minus(int64_t a, int64_t b);
int64_t times(int64_t a, int64_t b);
int toInt(int64_t number);
int64_t roundDown(double number);  // 0 for what is no number

double share(double part, double whole);  // from 0 to 1; 0 of a whole of 0
