/*
 * Looks up texts by key in a table joined from many files, in the current language or in a given
 * one. The language is the name of a column, kept for the run and changed by SetLocalization().
 */
#include "Script/GameConfig/Localization.h"

#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

// The files share one set of keys and must have the same header; a key that stands in two of them
// is logged, and the first row read keeps it.
const Table Localization{
    "Localization",
    "Localization",
    {"Localization/npcs",      "Localization/items",       "Localization/equipment",   "Localization/companions",
     "Localization/skills",    "Localization/talents",     "Localization/titles",      "Localization/monsters",
     "Localization/instances", "Localization/territories", "Localization/exploration", "Localization/daily",
     "Localization/tasks",     "Localization/marquee",     "Localization/help",        "Localization/common",
     "Localization/main",      "Localization/account",     "Localization/screens",     "Localization/errors"}};

namespace {
struct Language {
    std::string flag = "SimpleChinese";
};
RunState<Language> language;
}  // namespace

std::string LanguageLocalization::GetLocalization(std::string_view key) { return GetLocalization(key, language->flag); }

std::string LanguageLocalization::GetLocalization(std::string_view key, std::string_view column) {
    Table::Row row = Localization[key];
    // An unknown language ends here with an empty text, before the row is asked for a column that
    // it lacks.
    if (!row || !Localization.hasColumn(column)) return "";
    std::string text(row.text(column));
    // The two characters become one, and the search goes on behind it: in a\nb the match at 1 is
    // replaced and the next search starts at 2.
    for (size_t at = 0; (at = text.find("\\n", at)) != std::string::npos; ++at) text.replace(at, 2, 1, '\n');
    return text;
}

// The name isn't checked; with one that is no column, each later look-up in the current language
// gives "".
void LanguageLocalization::SetLocalization(std::string column) { language->flag = std::move(column); }

std::string GetLuaLocalization(std::string_view key) { return LanguageLocalization::GetLocalization(key); }

BRIDGE_FUNCTION_AS("GetLuaLocalization", [](const std::string& key) { return GetLuaLocalization(key); });
