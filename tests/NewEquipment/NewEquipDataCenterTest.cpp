/*
 * Feeds equipment replies to the client and reads the stored pieces back, for the own player and
 * for others. The own records outlive a logout, and getNewEquipInfo gives pointers into them, so
 * the first test holds one pointer across two replies. Pieces of other players are looked up by
 * the whole PlayerId.
 */
#include "Script/NewEquipment/NewEquipDataCenter.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

using testing::ElementsAre;
using testing::FieldsAre;
using testing::Key;

namespace {
struct NewEquipDataCenterTest : ClientTest {
    bool receive(PlayerId player, const std::vector<Fields>& pieces) {
        return client.receive("CSNewEquipmentRsp", {{"userid", player.getID()},
                                                    {"reg_time", player.getRegTime()},
                                                    {"channel_id", player.getChannel()},
                                                    {"infos", pieces}});
    }
    static Fields piece(int position, int id) { return {{"item_pos", position}, {"item_id", id}}; }

    const PlayerId own = UserData::getUserId();
};
}  // namespace

TEST_F(NewEquipDataCenterTest, OwnRecordsAreFilledAgainInPlace) {
    Fields full = piece(30001, 7);
    full.add("item_level", 12);
    full.add("is_unlock", true);
    full.add("warrior_quality", std::vector<Fields>{{{"quality_id", 3}, {"quality_value", 40}}});
    EXPECT_FALSE(receive(own, {full, Fields{{"item_id", 9}}}));
    const NewEquipmentInfo* record = getNewEquipInfo(30001);
    ASSERT_TRUE(record);
    EXPECT_EQ(record->level, 12);
    EXPECT_THAT(record->warriorAttrTable, ElementsAre(FieldsAre(3, 40)));
    EXPECT_FALSE(getNewEquipInfo(0));  // a piece without a position is passed over

    // 30002 comes first, so a record is added before 30001 is filled again, and the pointer taken
    // above must survive both. What the new piece leaves out, such as is_unlock, returns to its
    // default.
    receive(own, {piece(30002, 6), piece(30001, 8)});
    EXPECT_EQ(record->id, 8);
    EXPECT_FALSE(record->is_unlock);
    EXPECT_TRUE(record->warriorAttrTable.empty());
}

TEST_F(NewEquipDataCenterTest, AnotherChannelIsAnotherPlayerWhoseLatestReplyCounts) {
    const PlayerId other = PlayerIdMake(own.getID(), own.getRegTime(), own.getChannel() + 1);
    EXPECT_FALSE(getOtherPlayerNewEquipInfo(other));
    receive(other, {piece(30001, 7)});
    receive(other, {piece(30002, 8)});
    // An empty reply leaves the earlier pieces standing, whereas the second reply replaced the
    // first instead of joining it.
    receive(other, {});
    EXPECT_THAT(*getOtherPlayerNewEquipInfo(other), ElementsAre(Key(30002)));
    // 0 means that the own player has no piece there; 30002 went to the other one.
    EXPECT_EQ(bridge::call("getNewEquipIdByIndex", 30002), Value(0));
}

TEST_F(NewEquipDataCenterTest, LogoutKeepsTheRecordsAndLoginAsksAgain) {
    receive(own, {piece(30001, 7)});
    client.logout();
    // This arrives while logged out and is ignored, so the id stays 7.
    receive(own, {piece(30001, 8)});
    EXPECT_EQ(bridge::call("getNewEquipIdByIndex", 30001), Value(7));
    client.login();
    EXPECT_EQ(client.sent("CSNewEquipmentReq").number("userid"), own.getID());
}
