// What the player reads when the account service refuses. Other codes have no text.
#pragma once
#include <map>

inline const std::map<int, const char*> LoginError{
    {1001, "Connection Problem"},
    {2001, "System error 1001"},
    // the account name
    {3001, "Please enter your account name."},
    {3002, "This name is taken. Please try another."},
    {3003, "Your account name must be at least 6 characters long."},
    {3004, "Account names must be letters and numbers only."},
    {3005, "This account doesn't exist."},
    {3006, "Your account name must contain at least one letter."},
    // the password
    {4001, "Please enter your password."},
    {4002, "Your password must be at least 6 characters long."},
    {4003, "Passwords must be letters and numbers only."},
    {4004, "Confirm your password."},
    {4005, "Your passwords don't match. Please try again."},
    {4006, "Password is incorrect."},
    {4007, "Please enter a new password."},
};
