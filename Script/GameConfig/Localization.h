// The texts that the player reads.
#pragma once
#include <string>
#include <string_view>

#include "Script/GameConfig/Table.h"

// One column a language; the build has one. A line break in a text is written \n in the file.
extern const Table Localization;

class LanguageLocalization {
public:
    static std::string GetLocalization(std::string_view key);                           // in the current language
    static std::string GetLocalization(std::string_view key, std::string_view column);  // "" when there is no such text
    static void SetLocalization(std::string column);
};

std::string GetLuaLocalization(std::string_view key);  // "" when there is no such text
