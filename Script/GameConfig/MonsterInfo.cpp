// Animations, monsters and effects that behave in a special way.
#include "Script/GameConfig/Lookup.h"
#include "Script/GameConfig/Table.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"

namespace {
const Table behaviourLists{"MonsterInfo", "MonsterInfo"};
const Table AnimLinkTable{"AnimLinkTable", "MonsterInfo", {"AnimLinkTable"}};  // only the host reads it
const Values Monsters;                                                         // known to the host, always empty

bool isIdInTable(const Value& list, const Value& id) {
    Table::Row row = behaviourLists[nameOf(list)];
    if (!row) hostLog("isIdInTable: no list " + nameOf(list));
    for (std::string_view entry : pieces(row.text("ids"), ';'))
        if (toNumber(entry) == idOf(id)) return true;
    return false;
}
}  // namespace

BRIDGE_GLOBAL(Monsters);
BRIDGE_FUNCTION(isIdInTable);
