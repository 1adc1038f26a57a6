// Small things that the host asks for inside the special dungeons.
#include "Script/GameConfig/WorldTables.h"
#include "Script/Rooms/CityDefendChatLayer.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
RunState<int> NextUnderInstanceId;  // outlasts a logout

bool SetNextUnderInstanceId(int id) {
    *NextUnderInstanceId = id;
    return true;
}

int GetNextUnderInstanceId() { return *NextUnderInstanceId; }

// Of the hero's start cell on that map: index 1 is x, 2 is y. 0 when there is none.
int64_t GetInstanceBornCell(int raidId, int mapId, int index) {
    std::vector<int64_t> numbers;
    for (const Table::Row map : Map_Basic) {
        if (map.number("RaidID") != raidId || map.number("MapID") != mapId) continue;
        for (std::string_view number : pieces(map.text("HeroBornCoordinate"), '/')) numbers.push_back(toNumber(number));
    }
    return numbers.size() >= 2 && index >= 1 && index <= std::ssize(numbers) ? numbers[index - 1] : 0;
}
}  // namespace

BRIDGE_FUNCTION_AS("OnPressCityDefendNpc", openCityDefendChatLayer);
BRIDGE_FUNCTION(SetNextUnderInstanceId);
BRIDGE_FUNCTION(GetNextUnderInstanceId);
BRIDGE_FUNCTION(GetInstanceBornCell);
