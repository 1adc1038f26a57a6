/*
 * Fills each heavy screen with rows and pairs it with the work that opens it. A preparing function
 * feeds the client at once, through replies, the item store or a replaced table, and returns a
 * lambda. Only that lambda is timed, so the filling is free and whatever it does itself counts.
 * The lambdas that use the client hold it by reference, so it must outlive them. The list at the
 * end ties each function to a title, a screen class and a full row count.
 */
#include "bench/HeavyScreens.h"

#include <filesystem>
#include <fstream>
#include <unistd.h>

#include "Script/Fairy/FairyDataCenter.h"
#include "Script/Fairy/FairySelectLayer.h"
#include "Script/GameConfig/FairyTables.h"
#include "Script/Instance/CoinBoss/CoinBossRankLayer.h"
#include "Script/Instance/Ranking.h"
#include "Script/NewEquipment/NewEquipStone.h"
#include "Script/Operation/operationUI.h"
#include "bench/Roster.h"
#include "bench/topics.h"
#include "host/services/Constants.h"
#include "host/services/GameResourceManager.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/protobuf/ProtobufCodec.h"

namespace {
// The count is checked at once, since a reply that didn't arrive would leave the benchmark timing
// an empty screen.
void giveRoster(Client& client, int companions) {
    client.receiveBytes(kRosterReply, rosterReply(companions));
    require(getUserFairyNum() == companions, "the roster has arrived");
}

Work companionBag(Client& client, int rows) {
    giveRoster(client, rows);
    return [&client] { client.open("FairyBagLayer"); };
}

// The ticks belong to the measured work: 1.3 seconds are 26 frames of 0.05, in which the rows can
// appear.
Work picker(Client& client, int rows) {
    giveRoster(client, rows);
    return [&client] {
        openFairySelectLayer(FairySelectMode::toEquip(true));
        client.tick(1.3);
    };
}

// The kinds of companions that ship, over and over under new ids.
void giveKinds(int kinds) {
    namespace fs = std::filesystem;
    const std::string module = "Script/GameConfig/fairybasicinfo";
    // The process id keeps two runs at the same time from writing into one folder.
    const fs::path folder = fs::temp_directory_path() / ("kinds" + std::to_string(getpid()));
    fs::create_directories((folder / module).parent_path());
    {
        // The stream lives in a block of its own, so the file is closed and complete before the
        // module is run.
        std::ofstream file(folder / (module + ".tsv"));
        // Comparing addresses finds the first column, which gets no tab before it.
        for (const std::string& column : fairys.columns())
            file << (&column == &fairys.columns()[0] ? "" : "\t") << column;
        // The outer loop starts the table again until enough rows are made. With 100 shipped rows
        // and 250 wanted, the third pass stops after 50.
        for (int made = 0; made < kinds;)
            for (auto row = fairys.begin(); row != fairys.end() && made < kinds; ++row) {
                // Ids run on from 2001 without repeating. They replace column 0, which is why the
                // copying below starts at column 1.
                file << '\n' << 2001 + made++;
                for (size_t column = 1; column < fairys.columns().size(); ++column)
                    file << '\t' << (*row).text(fairys.columns()[column]);
            }
    }
    // Must come before the module runs. The setting holds until the next Client is built, whose
    // constructor sets the folders anew.
    GameResourceManager::sharedManager()->setFolders({folder, Client::standardFolder() + "/.."});
    bridge::runModule(module);
    require(fairys.size() == kinds, "the table has been replaced");
    fs::remove_all(folder);
}

// Here the rows come from the static table and not from a reply, so the change reaches beyond this
// client until the tables are forgotten.
Work catalogue(Client& client, int rows) {
    giveKinds(rows);
    return [&client] { client.open("FairyCollectionLayer"); };
}

Work stoneBag(Client& client, int rows) {
    // Places count from 1 above the start of the storage. The ids take turns: place 1 gets 413002,
    // place 2 gets 413003, place 3 gets 413001.
    for (int place = 1; place <= rows; ++place) client.item(kNewEquipStorage + place, 413001 + place % 3, 1);
    return [&client] { client.call("OpenNewEquipmentLayer", {Value(kNewEquipment + 1)}); };
}

// Half of the rows are rewards of the group that shows first; each other one is a group.
Work activityCentre(Client& client, int rows) {
    std::vector<Fields> activities, shown, statuses;
    for (int row = 0; row < rows; ++row) {
        const int id = 20000 + row;
        // With 60 rows, rows 0 to 29 share group 2000 and rows 30 to 59 get groups 2030 to 2059,
        // so there are 31 groups.
        const std::string group = std::to_string(row < rows / 2 ? 2000 : 2000 + row);
        activities.push_back({{"index", id},
                              {"activity_type", "5"},
                              {"activity_show", group},
                              {"activity_qualification", "3/0/25"},
                              {"award1", "416002/300/1;415002/5/1;416016/20/1;417002/2/1"}});
        // One entry for each row, even within the shared group. The content names the row's
        // activity between the # signs, so the ids must match those of the activities.
        shown.push_back({{"activity_show", group},
                         {"activity_name", "Event " + group},
                         {"font_color", "255/227/182"},
                         {"buttonid", "2"},
                         {"buttonid_text", "M_BUTTON_1003"},
                         {"activity_content", "$Reach level 25$#" + std::to_string(id) + "#$"}});
        statuses.push_back({{"activity_id", id}, {"status", PB_ACTIVITY_STATUS_FINISH}});
    }
    client.receive("CSGetActivityCenterItemRsp", {{"center_info", activities}});
    client.receive("CSGetShowActivityItemRsp", {{"show_info", shown}});
    client.receive("CSActivityListRsp", {{"activitys", statuses}});
    return [] { openOperationUI(OperationMode::events); };
}

// The same extra field goes to each player, so apart from rank, id and name the rows are alike.
// Rank 3 becomes user 200003, "Player 3".
std::vector<Fields> rankedPlayers(int rows, const Field& more) {
    std::vector<Fields> players;
    for (int rank = 1; rank <= rows; ++rank)
        players.push_back(
            {{"rank", rank}, {"userid", 200000 + rank}, {"name", "Player " + std::to_string(rank)}, more});
    return players;
}

Work bossRanks(Client& client, int rows) {
    const Fields reply{{"rank_name", COIN_BOSS_RANK_NAME},
                       {"rank_type", RANK_TYPE_WEEK},
                       {"rank_info", rankedPlayers(rows, {"score", 96250007})}};
    // The reply is encoded once, outside the timed work, while decoding it is timed. Each run
    // passes on a copy of the bytes, so the work can be repeated.
    return [&client, data = ProtobufCodec::encode("CSQueryRankRsp", reply)] {
        OpenCoinBossRankLayer();
        client.receiveBytes("CSQueryRankRsp", data);
    };
}

Work arenaRanks(Client& client, int rows) {
    // The hero's own rank lies in the middle: 50 of 100.
    const Fields reply{{"rank", rows / 2}, {"infos", rankedPlayers(rows, {"type", 1})}};
    return [&client, data = ProtobufCodec::encode("CSTopPVAIListRsp", reply)] {
        client.open("PeakArenaRankLayer");
        client.receiveBytes("CSTopPVAIListRsp", data);
    };
}
}  // namespace

std::vector<HeavyScreen> heavyScreens() {
    const Client client;  // it finds the tables
    // The catalogue's full count is the size of the table as it is now, so this must run before
    // giveKinds replaces it. The stone bag has a fixed number of places, hence the false, which
    // skips the fourfold run.
    return {{"companion bag", "FairyBagLayer", TotalFairyBagCap, companionBag},
            {"companion picker", "FairySelectLayer", TotalFairyBagCap, picker},
            {"catalogue", "FairyCollectionLayer", fairys.size(), catalogue},
            {"stone bag", "NewEquipmentLayer", kStoneBagPlaces, stoneBag, false},
            {"activity centre", "OperationLayer", 60, activityCentre},
            {"gold boss ranks", "CoinBossRankLayer", 100, bossRanks},
            {"peak arena ranks", "PeakArenaRankLayer", 100, arenaRanks}};
}
