// Where the hero is and what time it is, as the console sets them.
#pragma once
#include <string>

// map ID, level KIND or none, entrance NAME or none, time SECONDS. Throws ClientError for anything else.
void setWorld(const std::string& field, const std::string& value);
void leaveWorld();  // at a logout: the hero is in no level and at no entrance, and his month card goes with him
