// Companions as the server sends them, for every test that needs some.
#pragma once
#include <vector>

#include "client/Client.h"
#include "host/services/UserData.h"

// The defaults make {} an untouched level 1 companion at position 100, so a test names just what
// matters to it. Designated initialisers have to keep the order of these fields, pos before id
// before level.
struct TestFairy {
    int pos = 100, id = 2001, level = 1, grade = 0, status = 0, evolve = 0;
    int64_t power = 0;
};

// Level, grade, status and evolve go into the nested fairy_basic; the fields in more are appended
// at the top level, as for fairy_train_attrs.
inline Fields wireFairy(const TestFairy& fairy, const Fields& more = {}) {
    Fields wire{{"fairy_pos", fairy.pos},
                {"fairy_id", fairy.id},
                {"fairy_effectiveness", fairy.power},
                {"fairy_basic", Fields{{"fairy_lv", fairy.level},
                                       {"fairy_grade", fairy.grade},
                                       {"fairy_status", fairy.status},
                                       {"fairy_evolve", fairy.evolve}}}};
    wire.insert(wire.end(), more.begin(), more.end());
    return wire;
}

// The default owner is evaluated at each call, so it is whoever is logged in at that moment.
inline void receiveRoster(Client& client, const std::vector<Fields>& wires, PlayerId owner = UserData::getUserId()) {
    client.receive("CSGetFairyListRsp", {{"userid", owner.getID()},
                                         {"reg_time", owner.getRegTime()},
                                         {"channel_id", owner.getChannel()},
                                         {"fairy_infos", wires}});
}

// giveFairys(client, {{.pos = 1, .id = 2003}, {.pos = 100, .level = 20}}) makes these the hero's whole roster.
inline void giveFairys(Client& client, const std::vector<TestFairy>& fairys) {
    std::vector<Fields> wires;
    for (const TestFairy& fairy : fairys) wires.push_back(wireFairy(fairy));
    receiveRoster(client, wires);
}
