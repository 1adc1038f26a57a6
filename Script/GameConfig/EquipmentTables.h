// What equipment gives and what its growth costs.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table EquipQuality;      // base attributes, by equipment id
extern const Table EquipIntensify;    // growth with strengthening, and the attributes that it unlocks
extern const Table Star_Equip;        // bonus of each star level, by the part of the body
extern const Table Harness;           // bonuses of sets
extern const Table Equipment_Awaken;  // attributes of awakening

extern const Table Quality_Money;  // prices of strengthening, experience of awakening
extern const Table Wish;           // prices of star upgrades
extern const Table Skill_Item;     // effects of the stones in class-bound equipment
extern const Table badgeunlock;    // levels that open stone slots, by item position, and awakening slots, from 40001

// Rows of Quality_Money, Wish and Star_Equip are told apart by their columns Type and Level. Where several fit, the one
// with the lowest key counts.
Table::Row findByTypeAndLevel(const Table& table, int64_t type, int64_t level);
Table::Row findByType(const Table& table, int64_t type);
int highestLevel(const Table& table, int64_t type);  // 0 when no row has the type

// What a row of Quality_Money asks for one quality of equipment; nothing when there is no such row or quality.
struct QualityPrice {
    int64_t money = 0;
    std::string_view article;  // items and their counts
    int64_t item = 0;
};
QualityPrice priceFor(Table::Row row, int quality);
