#include "Script/GameConfig.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

using namespace std::string_literals;

class GameConfigTest : public ClientTest {
protected:
    // Picks out the log lines that mention the settings file, so other messages don't disturb the
    // counts.
    static std::vector<std::string> complaints() {
        std::vector<std::string> lines;
        for (const std::string& line : Log::lines())
            if (line.find("endpoints.txt") != std::string::npos) lines.push_back(line);
        return lines;
    }

    // Valid lines for the remaining settings. Tests append them so that a complaint names just the
    // services they damage on purpose.
    const std::string kForThePlayer =
        "terms https://t.example\nprivacy https://p.example\nvideos https://v.example\ncommunity https://c.example\n"
        "messenger https://m.example\nevents https://e.example\nsupportMail help@m.example\n";
};

TEST_F(GameConfigTest, TheHostFindsTheServicesWhereTheSettingsSay) {
    const OwnFiles files;  // read when the client first asks for an address
    // The text mixes a comment line, CRLF and LF endings, and a space or a tab as separator; all
    // of them must be accepted.
    files.write("Script/endpoints.txt",
                "# ours\r\nversions http://versions.example:81\r\npayment\thttps://example.net/shop/\n"
                "statistics https://s.example\ncontent https://c.example\n"
                "InnerNet http://game.example:8080\nOutNet https://o.example\nAllOutNet https://a.example\n" +
                    kForThePlayer);
    EXPECT_EQ(bridge::global("G_GameNetWorkGetServerConfigUrl"),
              Value("http://versions.example:81/version/router.php"));
    // The configured payment address already ends with a slash, and joining the path must not
    // double it.
    EXPECT_EQ(bridge::global("G_GameDownLoadShopItemInfoConfigUrl"),
              Value("https://example.net/shop/iap/index.php?m=oskel&a=getItemJson&category=1"));
    EXPECT_EQ(bridge::global("G_GameLaunchStatConfigUrl"), Value("https://s.example/detect/ck_stat.php"));
    // The host alone is given here, without scheme and port, while the next address keeps port
    // 8080.
    EXPECT_EQ(bridge::call("GetServerIp"), Value("game.example"));
    EXPECT_EQ(bridge::call("GetStatURL"), Value("http://game.example:8080/detect/frontstat.php"));
    EXPECT_THAT(complaints(), testing::IsEmpty());
}

TEST_F(GameConfigTest, WithoutSettingsEveryAddressLeadsNowhereAndTheLogSaysSoOnce) {
    const OwnFiles none;
    EXPECT_EQ(serviceAddress("payment"), "https://payment.invalid");
    EXPECT_EQ(bridge::call("GetServerIp"), Value("InnerNet.invalid"));
    // Two different services were asked for, yet the lack of settings is reported once.
    EXPECT_EQ(complaints().size(), 1u);
}

TEST_F(GameConfigTest, DamagedLinesGiveWayToTheDefaultsAndAreNamed) {
    const OwnFiles files;
    // The text holds a NUL character, so the s suffix is needed: as a plain C string it would end
    // there and the OutNet line after it would be lost. The damage covers an address without a
    // host, a name without an address, a scheme that isn't accepted, a bracketed IPv6 host, and a
    // last line that breaks off inside its name.
    files.write("Script/endpoints.txt",
                "payment https://\nversions\nstatistics ftp://s.example\nInnerNet http://[::1]\n\0\xff\x01\n"
                "OutNet https://o.example\nAllOutNet https://a.example\n"s +
                    kForThePlayer + "conten");
    for (const char* damaged : {"versions", "payment", "statistics", "content", "InnerNet"})
        EXPECT_EQ(serviceAddress(damaged), std::string("https://") + damaged + ".invalid");
    EXPECT_EQ(serviceAddress("OutNet"), "https://o.example");
    // One line names all the damaged services in a fixed order: versions comes before payment,
    // although the file has them the other way round.
    EXPECT_THAT(complaints(),
                testing::ElementsAre(
                    "Script/endpoints.txt gives no address for: versions payment statistics content InnerNet"));
}

TEST_F(GameConfigTest, TheSettingsThatShipNameEveryService) {
    // A default address has a host as well, so this line mainly makes the client read the
    // settings; the empty list of complaints shows that no service is lacking.
    EXPECT_FALSE(serviceHost("content").empty());
    EXPECT_THAT(complaints(), testing::IsEmpty());
}
