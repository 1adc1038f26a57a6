// What the game tables say about companions: experience, fragments, fetters, talents. Missing data gives 0 or nothing.
#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <vector>

int64_t getExpFairyLevelUpNeed(int targetLevel, int quality);        // in all, from level 1 up to that level
int getLevelFairyExpReach(int64_t exp, int quality);                 // 100 at most, 0 for less than no experience
int64_t getExpFairyApply(int fairyLevel, int quality, int fairyId);  // what it gives to the companion it is fed to
int64_t companionEssence(int level, int quality);                    // what taking the companion apart gives back

struct FairyFragmentRecipe {
    int64_t needed = 0;  // fragments for one companion
    int fairyId = 0;
    int exchangeId = 0;
};
FairyFragmentRecipe getFairyfragExchangeInfo(int fragmentItemId);  // all 0 for an item that makes no companion
bool isFairyFragmentRecipe(int exchangeId);                        // of the rows of ExchangeItems

std::string getFetterNameById(int fetterId);
std::string getFetterDescribeById(int fetterId);        // a sentence: who it takes and what it gives
std::vector<int> getFairyListByFetterId(int fetterId);  // companions and equipment; the owner comes first

// These walk the whole table; a list asks FairyBasicInfo::getFetterTable for its rows. The results ascend.
std::vector<int> getFettersByFairyId(int fairyId);              // the fetters that the companion owns
std::vector<int> getFettersByEquipId(int equipId);              // the fetters that the equipment is a member of
std::vector<int> getFetterRelativeFairyByEquipId(int equipId);  // the owner of each of those; one may come twice

struct FairyTalent {
    std::string caption;  // names the grade
    std::string content;  // lists the bonuses
};
std::map<int, FairyTalent> getTalentContentTable(int fairyId);  // by the grade that brings the talent
