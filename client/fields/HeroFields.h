// The hero's record by the names of its fields, as the console reaches it. The common ones have a second, plain name.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

enum class HeroFieldKind { number, flag, text };

// These throw ClientError for an unknown name, and for a value that the field can't hold.
HeroFieldKind kindOfHeroField(std::string_view name);
int64_t heroField(std::string_view name);
void setHeroField(std::string_view name, int64_t value);  // and broadcasts the event that the host has for it
void setHeroText(std::string_view name, const std::string& text);
