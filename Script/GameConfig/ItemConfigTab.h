// What the host asks the tables of items, recipes, classes, texts and dungeons; only what screens call as well is
// declared here.
#pragma once
#include <optional>
#include <string>
#include <string_view>

std::optional<std::string_view> getCharacterField(int heroClass, std::string_view column);  // "" for an unknown class
std::string getLocalizationString(std::string_view key);  // in SimpleChinese, whatever the current language is
