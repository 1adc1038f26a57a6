/*
 * Asks through the script bridge which release directory and service addresses the client reports
 * for a given system, device id, revision and tester list. The fixture empties the resource
 * folders, so the expected addresses are the defaults under ".invalid". The inputs live in the
 * shared LoginManager and in the script's own state, so a table row sets all of them before it
 * asks; a value left out would be carried over from the row before.
 */
#include "host/services/GameId.h"
#include "host/services/GameResourceManager.h"
#include "host/services/LoginManager.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

class GameConfigParseTest : public ClientTest {
protected:
    // Without the settings that ship, which an operator changes: every address is its default.
    GameConfigParseTest() { GameResourceManager::sharedManager()->setFolders({}); }

    // Ends with a slash, so the tests append a directory or document name directly.
    const std::string kContent = "https://content.invalid/version18/";
};

TEST_F(GameConfigParseTest, RevisionsAndTesterIdsChooseTheRelease) {
    // The directory joins a system part to a release part. Revision 64952 still gives "test" and
    // 64953 already gives "online", while an empty or non-numeric revision counts as online.
    // Device 222 on revision 70000 gets "qa" while the tester list holds it, and "online" once
    // that list is empty. An unknown system such as "symbian" is served as iOS.
    const struct {
        const char *os, *device, *debugRevision, *testers, *directory;
    } cases[] = {
        {"andorid", "", "100", "", "android_test"},
        {"win32", "", "64952", "", "android_test"},
        {"IOS", "", "64953", "", "ios_online"},
        {"IOS", "222", "70000", "111,222,333", "ios_qa"},
        {"IOS", "222", "70000", "", "ios_online"},
        {"IOS", "", "70000", "111,222,333", "ios_online"},
        {"andorid", "22", "70000", "111,222", "android_qa"},
        {"andorid", "9", "100000", "", "android_online"},  // compared as numbers, not as texts
        {"andorid", "", "", "", "android_online"},
        {"andorid", "", "soon", "", "android_online"},
        {"andorid", "222", "100 or so", "222", "android_qa"},
        {"symbian", "", "100", "", "ios_test"},
    };
    for (const auto& [os, device, debugRevision, testers, directory] : cases) {
        LoginManager::Get()->setDevice(os, device);
        bridge::call("setServerDebugSvn", debugRevision);
        bridge::call("setServerQADeviceIdList", testers);
        EXPECT_EQ(bridge::call("getCdnDirectory"), Value(directory)) << os << " " << device << " " << debugRevision;
        EXPECT_EQ(bridge::call("getServerListURL"), Value(kContent + directory + "/serverList.json"));
    }
    // No revision or tester list is set after this, so the next answer rests on what running the
    // module leaves behind.
    bridge::runModule("Script/Revision");
    LoginManager::Get()->setDevice("IOS", "222");
    EXPECT_EQ(bridge::call("getCdnDirectory"), Value("ios_test"));
}

TEST_F(GameConfigParseTest, EachSystemHasItsUpdateDocument) {
    // System names must match exactly: "andorid" is the spelling that gets the Android document,
    // and "android" gets an empty address instead of a fallback.
    const struct {
        const char* os;
        std::string address;
    } cases[] = {{"andorid", kContent + "game_android.json"},
                 {"win32", kContent + "game_android.json"},
                 {"IOS", kContent + "game_ios.json"},
                 {"android", ""}};
    for (const auto& [os, address] : cases) {
        LoginManager::Get()->setDevice(os, "");
        EXPECT_EQ(bridge::call("GetGameJsonCdnURL"), Value(address)) << os;
    }
}

TEST_F(GameConfigParseTest, TheHostIsToldWhatTheBuildIsAndWhereItsServicesLie) {
    // GetGameID expects an empty Value here because no id has been assigned yet.
    const struct {
        const char* function;
        Value answer;
    } cases[] = {
        {"getsvn", "64952"},
        {"getresversion", ""},
        {"getCocoId", "000000"},
        {"getClientVersion", "base"},
        {"GetChannelID", "701"},
        {"GetMainVersion", "20"},
        {"GetGameID", {}},
        {"runOnAndroid", true},
        {"runOnWin32", false},
        {"runOnIOS", false},
        {"GetResorceDownLoadURL", kContent + "android_test/Version.json"},
        {"getNoticeUrl", kContent + "android_test/announce.json"},
        {"GetDownLoadShopItemInfoConfigURL", kContent + "android_test/shop.json"},
        {"GetLaunchStatUrl", "https://statistics.invalid/version/stat/ck_stat.php"},
        {"GetQorRechargeDataURL", "https://payment.invalid/iap/index.php?m=oskel&a=getActivityProducts&category=5"},
        {"GetServerPort", 5015},
        {"GetUpdateResourceURL", "https://InnerNet.invalid/server/updateversion.php"},
        {"GetServerListURL", "https://InnerNet.invalid/server/listserver.php"},
    };
    for (const auto& [function, answer] : cases) EXPECT_EQ(bridge::call(function), answer) << function;
    // G_GameID() is assigned through, and the bridge reads it at the call, so the answer changes
    // without running a module again.
    G_GameID() = "23";
    EXPECT_EQ(bridge::call("GetGameID"), Value("23"));
    LoginManager::Get()->setDevice("andorid", "a1b2");
    EXPECT_EQ(bridge::call("GetDeviceID"), Value("a1b2"));
}
