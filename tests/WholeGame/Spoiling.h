// Makes hostile messages and arguments, from what the codec and the bridge know of their types.
#pragma once
#include <string>
#include <vector>

#include "runtime/bridge/Value.h"
#include "runtime/protobuf/Message.h"

template <class Content>
struct Spoiled {
    std::string how;  // "fairy.level = -1"
    Content content;
};

// The message empty, and with all its fields at the same extreme.
std::vector<Spoiled<Fields>> extremeMessages(const std::string& name);
// The sample with one field spoiled, for every field at any depth and every odd value of its type.
std::vector<Spoiled<Fields>> spoiledMessages(const std::string& name, const Fields& sample);

// The same for arguments. The bridge will refuse some of these.
std::vector<Spoiled<Values>> extremeArguments(const Values& sample);
std::vector<Spoiled<Values>> spoiledArguments(const Values& sample);

// An argument for each parameter, found by what the bridge refuses. The search calls the function.
Values plainArguments(const std::string& function);
