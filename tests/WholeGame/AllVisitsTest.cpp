// A tester goes from visit to visit without starting the client again, so none may spoil those that follow it.
#include <algorithm>

#include "Script/Common/Screen.h"
#include "client/ConsoleScript.h"
#include "host/services/ScreenStack.h"
#include "tests/ClientTest.h"

namespace {
using testing::Each, testing::IsEmpty, testing::Not, testing::StartsWith;

void expectArrival(Client& client, const std::string& visit) {
    SCOPED_TRACE("visit " + visit);
    std::vector<std::string> log;
    Log::listen([&log](const std::string& line) { log.push_back(line); });
    EXPECT_NO_THROW(client.visit(visit));
    Log::listen(nullptr);
    const bool isScreenClass = std::ranges::count(ScreenKeeper::names(), visit) > 0;
    EXPECT_TRUE(!isScreenClass || ScreenKeeper::find(visit)) << "its screen is not open";
    EXPECT_THAT(WaitingLayerManager::Get()->keys(), IsEmpty());
    EXPECT_THAT(log, Each(Not(StartsWith("the server has no sample reply"))));
}

// In the second round, each visit has all the others behind it.
TEST(AllVisitsTest, PlayOneAfterTheOtherInOneRun) {
    Client client;
    for (int round = 1; round <= 2; ++round)
        for (const auto& file : scriptsIn(Client::standardFolder() + "/visits")) expectArrival(client, file.stem());
}
}  // namespace
