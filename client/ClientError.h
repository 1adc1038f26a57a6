// What the client throws when something was asked of it that isn't there.
#pragma once
#include <stdexcept>

struct ClientError : std::runtime_error {
    using std::runtime_error::runtime_error;
};
