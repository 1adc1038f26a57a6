// What the host's lists of elite, escort and guild dungeons ask of the logic.
#include "Script/Common/Kit.h"
#include "Script/GameConfig/WorldTables.h"

namespace {
bool sendExchangeParameterReq(int exchangeId, int chapterId, int instanceType) {
    return send_message("CSExchangeParameterReq",
                        {{"id", exchangeId}, {"param", std::vector{chapterId, instanceType}}});
}

bool CSExchangeParameterRspCallBack(const Message& reply) {
    logCall("exchange reply: succ", reply.flag("succ"), "id", reply.number("id"));
    for (const int64_t param : reply.numbers("param")) logCall("exchange reply: param", param);
    return false;  // the other handlers of the message have their own ids
}

int addcallbackExchangeParameterRsp() {
    addMsgCallBack("CSExchangeParameterRsp", CSExchangeParameterRspCallBack);
    return 1;
}

std::string showJingYingPlayTimes(int64_t played) {
    constexpr int kEliteChallenges = 3;  // a day
    return fillText("精英副本剩余挑战次数：%d/%d", {minus(kEliteChallenges, played), kEliteChallenges});
}

struct Feed {
    int firstId, lastId;
    std::string_view type;  // keeps the feeds apart, whose ids overlap
    void (*insert)(int instanceId, const std::string& requiredLevel);
    bool isLogged = false;
};

// The first id without a row ends it.
void walk(const Feed& feed) {
    for (int id = feed.firstId; id <= feed.lastId; ++id) {
        if (feed.isLogged) logCall("looking for the dungeon", id);
        const Table::Row row = instances[id];
        if (!row) break;
        if (row.text("Type") == feed.type) feed.insert(id, std::string(row.text("RequiredLevel")));
    }
    if (feed.isLogged) hostLog("no more dungeons");
}

void InitEscortInstance() {
    walk({.firstId = 295201, .lastId = 295299, .type = "20", .insert = GameApi::InsertEscortInstance});
}
void InitGuildInstance() {
    walk({.firstId = 295001, .lastId = 296000, .type = "15", .insert = GameApi::InsertGuildInstance, .isLogged = true});
}
}  // namespace

// Their functions are there from the start.
MODULE("Script/UILayer/InstanceListLayer") {}
MODULE("Script/escortInstanceUILayer") {}
MODULE("Script/guildInstanceUILayer") {}

BRIDGE_FUNCTION(sendExchangeParameterReq);
BRIDGE_FUNCTION(addcallbackExchangeParameterRsp);
BRIDGE_FUNCTION_AS("CSExchangeParameterRspCallBack",
                   [](const Message* reply) { return reply && CSExchangeParameterRspCallBack(*reply); });
BRIDGE_FUNCTION(showJingYingPlayTimes);
BRIDGE_FUNCTION(InitEscortInstance);
BRIDGE_FUNCTION(InitGuildInstance);
