// What the table of companions says of each as an elf. An id without a row gives "", 0 or no value.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

enum class ElfGetWay : int64_t { reputation = 1, exploration = 2, exchange = 3 };  // the table has others, too

constexpr bool TellIsElfId(int64_t id) { return id >= 2001 && id <= 2999; }  // among the ids of items

ElfGetWay GetFairyGetWay(int elfId);
std::string GetOneElfName(int elfId);
std::string GetOneElfSkillName(int elfId);
std::string GetOneElfSkillDescription(int elfId);  // with the skill's damage filled in
std::string GetOneElfExistWhere(int elfId);
std::string GetFairyGetWayDescription(int elfId);
std::string GetOneElfPotential(int elfId);
int64_t GetOneElfNeedExpPoint(int elfId);
std::optional<int64_t> GetOneElfUnLockLevel(int elfId);

// Frames of KICON_BIN.
std::string GetOneElfIcon(int elfId);
std::string GetOneElfSkillIcon(int elfId);

std::string elfText(std::string_view key);  // the elves' own texts don't follow the language flag
