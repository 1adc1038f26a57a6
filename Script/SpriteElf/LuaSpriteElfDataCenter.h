// Which elves the hero has, and what they give.
#pragma once
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

enum class ElfState : int { locked, owned, newlyGot, following };  // any other that the server lists counts as owned

struct spriteElfDataItem {
    int elfId = 0;
    ElfState elfState = ElfState::locked;
};

class LuaSpriteElfDataCenter {
public:
    static constexpr int AttributeLabelCount = 5, SumAttributeLabelCount = 7;
    static LuaSpriteElfDataCenter& get();  // outlasts a logout: the host reverts it

    void InitData();    // an entry for each elf, all locked
    void RevertData();  // locks them all again
    void SetFairyState(int elfId, ElfState state);

    const std::map<int, spriteElfDataItem>& Items() const { return items_; }  // by list position, from 1
    const spriteElfDataItem* itemAt(int position) const;                      // null when there is none
    std::optional<int> GetIndexByFairyId(int elfId) const;
    bool IsOneElfExistInElfDataTable(int elfId) const;  // whether the hero owns it
    bool IsHasNewStateElf() const;

    int64_t GetTotalPotential() const { return sumOverOwned("potential"); }
    std::vector<std::string> GetAllFairyAddAttributes() const;  // a line for each attribute, also for a sum of 0

    int battleFairyIndex = 0;  // position of the elf last known to follow, which may have stopped since; 0 for none

private:
    int64_t sumOverOwned(const char* column) const;
    std::map<int, spriteElfDataItem> items_;
};

std::vector<std::string> GetOneFairyAddAttributes(int elfId);  // lines for its first five bonuses

// Ids in ascending order.
std::vector<int> GetExploreElfTabel();       // those that the hero is high enough for and still lacks
std::vector<int> GetExchangeAbleElfTabel();  // owned ones too
