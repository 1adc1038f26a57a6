// What the server's lists and chat notes have said of other players, so that a closer look at one agrees with them.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

class Fields;

void rememberListedPlayers(const Fields& message);  // of the same account the latest mention holds

// "name" (in quotes), "class", "level" or "power"; what nobody has told is made up. Throws ClientError for another
// field.
std::string listedField(int64_t account, std::string_view field);
