// The numbers of one of the hero's companions by name, so that one sample reply can answer for any of them.
#pragma once
#include <cstdint>
#include <string_view>

int64_t fairyField(int pos, std::string_view name);  // 0 at an empty position; throws ClientError for an unknown name
