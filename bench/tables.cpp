// The static game data: looking up, and indexing.
#include <cstdio>
#include <unordered_map>

#include "Script/GameConfig/ItemTables.h"
#include "Script/GameConfig/Localization.h"
#include "bench/Measure.h"
#include "bench/topics.h"
#include "client/Client.h"

namespace {
void benchLookUp() {
    // Holds the same texts as the table's column, so the look-ups by text find equal strings in
    // both.
    std::unordered_map<std::string, std::string> map;
    for (Table::Row row : Localization) map.emplace(row.keyText(), row.text("SimpleChinese"));
    const std::string key = "ERR_errcode_131006";
    // A single look-up is too short for the clock, so each round makes a thousand.
    const Rounds rounds{.repeats = 1000};
    const Cost inMap = measure([&] { sink = std::ssize(map.find(key)->second); }, rounds);
    const Cost byText = measure([&] { sink = std::ssize(Localization[key].text("SimpleChinese")); }, rounds);
    // Reads a number from another table, yet is set against the same hash map as the look-up by
    // text.
    const Cost byNumber = measure([] { sink = Items[416020].number("Quality"); }, rounds);
    std::printf("table look-up: by number %.2f, by text %.2f of a hash map's, %.0f allocations\n",
                byNumber.seconds / inMap.seconds, byText.seconds / inMap.seconds,
                byNumber.allocations + byText.allocations);
}

void benchIndexing() {
    size_t memory = 0;
    const auto indexAll = [&] {
        // Starts from zero each time, or the rounds would add up.
        memory = 0;
        for (const Table* table : Table::all()) {
            // Without forgetting first, later rounds would find the work of the first one done.
            const_cast<Table*>(table)->forget();
            memory += table->memory();
        }
    };
    const double parses = inParses(indexAll, {.count = 20}).ratio();
    std::printf("all %zu tables: %.2f MB in memory, indexed in %.1f parses\n", Table::all().size(),
                static_cast<double>(memory) / 1e6, parses);
}
}  // namespace

void benchTables() {
    // Sets up the tables and stays alive through both parts. They need no login.
    const Client client;
    benchLookUp();
    benchIndexing();
}
