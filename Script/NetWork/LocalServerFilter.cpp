// Which battle messages the host's local battle server takes.
#include <algorithm>
#include <string>
#include <string_view>

#include "host/services/LevelManager.h"
#include "runtime/bridge/Bridge.h"

namespace {
// When false, CheckFilterMessage refuses every name, while CheckBothSendMsg goes on answering from
// its list.
constexpr bool kLocalServer = true;  // a switch of the build

// Applies within PVE, underground and elite levels.
constexpr std::string_view kFiltered[] = {"CSBattleLoadCompleteReq", "CSBattleMoveReq",   "CSBattleLeaveReq",
                                          "CSSkillBeginReq",         "CSPlayerAttackReq", "CSBattlePlayerRevivalReq",
                                          "CSBattlePrepareRsp"};
// Independent of the level. Three of these names are in kFiltered, too; CSBattleCreateReq is not.
constexpr std::string_view kBothSent[] = {"CSBattleCreateReq", "CSBattlePlayerRevivalReq", "CSBattleLoadCompleteReq",
                                          "CSBattleLeaveReq"};

bool IsEnableLocalServer() { return kLocalServer; }

// CSBattlePrepareRsp is accepted before the level is looked at, so it passes in any level. For the
// other names both conditions must hold: CSBattleMoveReq is taken in an elite level, but not
// outside the three kinds.
bool CheckFilterMessage(const std::string& name) {
    if (!kLocalServer) return false;
    if (name == "CSBattlePrepareRsp") return true;
    const auto* level = LevelManager::sShareInstance();
    const bool pve = level->isCurrentPVELevel(), underground = level->isCurrentUndergroundLevel(),
               elite = level->isCurrentEliteLevel();
    return (pve || underground || elite) && std::ranges::find(kFiltered, name) != std::end(kFiltered);
}

bool CheckBothSendMsg(const std::string& name) { return std::ranges::find(kBothSent, name) != std::end(kBothSent); }
}  // namespace

BRIDGE_FUNCTION(IsEnableLocalServer);
BRIDGE_FUNCTION(CheckFilterMessage);
BRIDGE_FUNCTION(CheckBothSendMsg);

MODULE("Script/NetWork/LocalServerFilter") {}  // its functions are there from the start
