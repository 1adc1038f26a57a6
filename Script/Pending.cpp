// Stands in for functions that are being written in other branches.
#include "Script/GameSetting.h"
#include "Script/GameUILayer.h"
#include "Script/Marquee/MarqueeDataCenter.h"
#include "Script/Notice1.h"
#include "Script/Notice2.h"
#include "Script/UILayer/ExchangeCodelUILayer.h"
#include "Script/UILayer/FeedBackUI.h"
#include "Script/main.h"

// A weak definition yields to an ordinary one of the same function when the program is linked, so
// the two can coexist without a duplicate symbol.
#define PENDING __attribute__((weak))
PENDING int getNowPowerBuyCount() { return 0; }
PENDING int getRemainPowerBuyCount() { return 0; }
PENDING void UpdateRefreshCardCount(int) {}
PENDING ExchangeRemain GetItemExchangeRemainTime(int) { return {}; }
PENDING std::string getVisionNum() { return ""; }
PENDING std::string GetTimeStr(int64_t) { return ""; }
// The caller receives a reference, so the empty list is static and outlives the call.
PENDING const std::vector<std::string>& QorAccountNumber() {
    static const std::vector<std::string> none;
    return none;
}
PENDING std::optional<int> AccountFlag() { return std::nullopt; }
PENDING bool ShowBestFighterRankListBtn(bool) { return false; }
// A null result means that no layer was opened; the four functions below answer the same way.
PENDING Layer* openGameSetting() { return nullptr; }
PENDING Layer* openFeedBackUI() { return nullptr; }
PENDING Layer* openExchangeCodelUILayer() { return nullptr; }
PENDING Layer* openNotice1() { return nullptr; }
PENDING Layer* openNotice2() { return nullptr; }
PENDING bool isNotice2Loaded() { return false; }
// Reports success, while the other yes-or-no functions here answer false.
PENDING bool initMarqueeData() { return true; }
PENDING void clearMarqueeData() {}
