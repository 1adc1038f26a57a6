// Opening screens: a small one, and the heaviest when they are full and with four times the rows.
#include <cstdio>

#include "Script/GameConfig/Table.h"
#include "bench/HeavyScreens.h"
#include "bench/topics.h"
#include "client/ScreenTree.h"
#include "runtime/Log.h"

namespace {
// Closing is part of the timed work here, whereas benchOpening removes the screen between the
// rounds.
void benchSmallScreen() {
    Client client;
    client.login();
    const Comparison cost = inParses([&] {
        client.open("ChangeNameLayer");
        client.hostRemoves("ChangeNameLayer");
    });
    std::printf("opening and closing a small screen: %.2f parses, %.0f allocations\n", cost.ratio(),
                cost.own.allocations);
}

void forgetTables() {
    // The list hands out const pointers, but forgetting changes the table, hence the cast.
    for (const Table* table : Table::all()) const_cast<Table*>(table)->forget();
}

struct Opening {
    Comparison cost;
    size_t nodes = 0;  // to be seen: tells that the rows have come
};

Opening benchOpening(const HeavyScreen& heavy, int rows) {
    forgetTables();  // one may have been replaced
    Client client;
    client.login();
    // Counted before the screen opens, so that the difference is the screen's own: 900 nodes seen
    // with 250 of the HUD leave 650.
    const size_t nodesOfHud = seenNodes().size();
    const Work open = heavy.prepare(client, rows);
    Opening opening;
    opening.cost = inParses(open, {.count = 100, .after = [&] {
                                       // Only the first round that shows new nodes counts them,
                                       // and it must do so before the screen is removed. Neither
                                       // step is timed.
                                       if (!opening.nodes) opening.nodes = seenNodes().size() - nodesOfHud;
                                       client.hostRemoves(heavy.screen);
                                   }});
    // An error in the log could mean a screen that is only partly built, whose time would say
    // nothing.
    for (const std::string& line : Log::lines()) require(!line.starts_with("error: "), "all went well: " + line);
    return opening;
}

// The first of a run, which also indexes the tables that the screen needs.
double secondsOfFirstOpening(const HeavyScreen& heavy) {
    Cost best;
    for (int round = 0; round < 10; ++round) {
        forgetTables();
        Client client;
        client.login();
        // The argument is evaluated before keepBest starts the clock, so the filling isn't timed.
        best.keepBest(heavy.prepare(client, heavy.rows));
    }
    return best.seconds;
}
}  // namespace

void benchScreens() {
    benchSmallScreen();
    for (const HeavyScreen& heavy : heavyScreens()) {
        const auto [full, nodes] = benchOpening(heavy, heavy.rows);
        std::printf("opening the %s with %d rows (%zu nodes): %.1f parses, %.0f allocations\n", heavy.title, heavy.rows,
                    nodes, full.ratio(), full.own.allocations);
        // Dividing by the rival's seconds turns the time into parses.
        std::printf("  the first time in a run: %.1f parses\n", secondsOfFirstOpening(heavy) / full.rival.seconds);
        if (!heavy.grows) continue;
        const Comparison fourfold = benchOpening(heavy, 4 * heavy.rows).cost;
        // About 4 means that the cost grows in step with the rows, and about 16 that it grows with
        // their square.
        std::printf("  with four times the rows: %.1f times the time, %.1f times the allocations\n",
                    fourfold.ratio() / full.ratio(), fourfold.own.allocations / full.own.allocations);
    }
    // The catalogue may have left its made-up table behind, and the next topic reads the tables
    // again.
    forgetTables();
}
