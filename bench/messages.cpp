// The road of a large reply from its bytes to the feature.
#include <cstdio>

#include "Script/Fairy/FairyDataCenter.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "bench/Measure.h"
#include "bench/Roster.h"
#include "bench/topics.h"
#include "client/Client.h"
#include "host/services/Transport.h"

namespace {
// Looks up each field by its name, in nested messages too. Fields that aren't in the sum, such as
// the birth time, are left out on both sides of the comparison.
int64_t readByName(const Message& reply) {
    int64_t sum = reply.number("userid");
    for (const Message& fairy : reply.messages("fairy_infos")) {
        sum += fairy.number("fairy_pos") + fairy.number("fairy_id") + fairy.number("fairy_effectiveness");
        const Message basic = fairy.message("fairy_basic");
        sum += basic.number("fairy_lv") + basic.number("fairy_exp");
        for (const Message& value : fairy.messages("fairy_attrs")) sum += value.number("key") + value.number("value");
        for (const Message& skill : fairy.messages("fairy_skills")) sum += skill.number("id") + skill.number("val");
    }
    return sum;
}

// Goes straight to the handler instead of through Client::receiveBytes, so settling a frame isn't
// part of the time.
void receiveLargeReply() { MessageHandler::sShareInstance()->receive(kRosterReply, largeReply()); }

// Before login, where no feature listens for it.
void benchHandler() {
    Client client;
    int64_t sum = 0;
    // The sum is assigned and not added to, so after a thousand rounds it is still that of one
    // reply and can be checked below.
    addMsgCallBack(kRosterReply, [&](const Message& reply) { sum = readByName(reply); });
    const Comparison plain = inParses(receiveLargeReply, {.count = 1000});
    // Unlike a plain parse, this rival also reads the fields, so the two sides do the same job.
    const Comparison arena = compare(receiveLargeReply, [] { sink = readLargeReplyOnArena(); }, {.count = 1000});
    require(sum == readLargeReplyOnArena(), "both read the same");
    std::printf("large reply from bytes to its handler, read by name: %.2f parses\n", plain.ratio());
    std::printf("  against the generated parser on an arena, reading the same fields: %.2f\n", arena.ratio());
}

// The login comes before the measuring, so that the features listen and the roster is stored. The
// count above zero shows that it was.
void benchDataCentre() {
    Client client;
    client.login();
    const Comparison stored = inParses(receiveLargeReply);
    require(getUserFairyNum() > 0, "the roster has arrived");
    std::printf("a roster of %d from bytes into the data centre: %.2f parses, %.0f allocations\n", getUserFairyNum(),
                stored.ratio(), stored.own.allocations);
}
}  // namespace

void benchMessages() {
    benchHandler();
    benchDataCentre();
}
