/*
 * Tests how server messages reach their handlers, which are listed by message name and called in
 * order until one returns true. The first tests use small handlers that leave marks in one shared
 * string, from which the order of the calls is read. The later ones go through the whole client
 * with error codes, damaged bytes, replaced descriptor sets and the filter of the local battle. A
 * test that creates its own Client loads other protocol definitions with it, so encoding the same
 * fields can give other bytes from then on.
 */
#include <fstream>
#include <random>

#include <google/protobuf/descriptor.pb.h>

#include "Script/NetWork/MsgDispatcher.h"
#include "Script/UILayerRouter.h"
#include "host/services/LevelManager.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/ScreenStack.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/protobuf/ProtobufCodec.h"
#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

namespace {

// The trace that the handlers below write to; the fixture empties it before each test.
std::string calls;
// Returns nothing, which counts as not taking the message.
void first(const Message&) { calls += '1'; }
bool second(const Message&) { return calls += '2', false; }
bool taker(const Message&) { return calls += 't', true; }

struct Owner {
    std::string name;
    void method(const Message& message) { calls += name + message.text("nick_name"); }
};

class MsgDispatcherTest : public ClientTest {
protected:
    MsgDispatcherTest() { calls.clear(); }
    // True if a handler took the message.
    bool arrives() { return client.receive(name, {{"nick_name", "M"}}); }
    const std::string name = "CSChangeNameRsp";
};

void changeFields(google::protobuf::DescriptorProto& message) {
    for (auto& field : *message.mutable_field()) {
        field.set_number(field.number() + 300);
        if (field.has_type_name()) field.set_type_name(".game" + field.type_name());
    }
    for (auto& nested : *message.mutable_nested_type()) changeFields(nested);
}
}  // namespace

TEST_F(MsgDispatcherTest, CallsHandlersInOrderUntilOneReturnsTrue) {
    for (const MessageFunction& handler : {MessageFunction(first), MessageFunction(second), MessageFunction(first)})
        addMsgCallBack(name, handler);
    EXPECT_FALSE(arrives());
    // The function first was added twice but is listed once.
    EXPECT_EQ(calls, "12");
    addMsgCallBack(name, taker);
    // Listed behind taker, which ends the round, so no "-" appears in the trace.
    addMsgCallBack(name, [](const Message&) { calls += '-'; });
    EXPECT_TRUE(arrives());
    EXPECT_EQ(calls, "1212t");
}

TEST_F(MsgDispatcherTest, AMethodIsListedOnceWhateverItsOwner) {
    Owner a{"a"}, b{"b"};
    addMsgCallBack(name, &Owner::method, &a);
    // The listing goes by the method, so b isn't added, and the removal below needs no owner.
    addMsgCallBack(name, &Owner::method, &b);
    arrives();
    EXPECT_EQ(calls, "aM");
    removeMsgCallBack(name, &Owner::method);
    EXPECT_FALSE(MsgDispatcher::processedByLua(name));
}

TEST_F(MsgDispatcherTest, AnAbsentFunctionHoldsThePlaceAndIsPassedOver) {
    addMsgCallBack(name, nullptr);
    // The empty place counts as a handler here, although it can't take a message.
    EXPECT_TRUE(MsgDispatcher::processedByLua(name));
    EXPECT_FALSE(arrives());
    removeMsgCallBack(name, first);  // not listed: nothing happens
    removeMsgCallBack(name, nullptr);
    EXPECT_FALSE(MsgDispatcher::processedByLua(name));
}

TEST_F(MsgDispatcherTest, HandlersMayAddAndRemoveHandlersMeanwhile) {
    MessageFunction late([](const Message&) { calls += 'l'; });
    addMsgCallBack(name, [&](const Message&) {
        calls += 'x';
        addMsgCallBack(name, late);
        removeMsgCallBack(name, second);
    });
    addMsgCallBack(name, second);
    addMsgCallBack(name, first);
    arrives();
    // A handler removed before its turn is skipped, while one added during the round waits for the
    // next message.
    EXPECT_EQ(calls, "x1");
    arrives();
    EXPECT_EQ(calls, "x1x1l");
}

TEST_F(MsgDispatcherTest, AHandlerForAMistypedMessageIsAnError) {
    expectsErrors = true;
    addMsgCallBack("CSChangeNmaeRsp", first);
    EXPECT_EQ(logged("error: a handler waits for CSChangeNmaeRsp, which the protocol doesn't have"), 1);
}

TEST_F(MsgDispatcherTest, ServerErrorsReachThePlayerWithAndWithoutAScene) {
    const int code = 131006;
    EXPECT_TRUE(client.receive("CSErrorCode", {{"errcode", code}, {"param", "x"}}));
    // Code 5 has no text of its own, so its number is shown. The format characters in param must
    // not be interpreted.
    EXPECT_TRUE(client.receive("CSErrorCode", {{"errcode", 5}, {"param", "%n%s"}}));
    // An error has to hide this layer and end the waiting for a reply, or the player would be
    // stuck behind them.
    Layer* duel = showUILayerByTag(UITagTable::ForcePKAnimLayer, true);
    PushOneWaitingLayer("CSMagicCardReq");
    EXPECT_TRUE(client.receive("CSErrorCode", {{"errcode", 5}}));
    EXPECT_FALSE(duel->isVisible());
    EXPECT_TRUE(WaitingLayerManager::Get()->keys().empty());
    // Without a scene the error is still taken and logged, which makes the third line for code 5.
    client.logout();
    EXPECT_TRUE(client.receive("CSErrorCode", {{"errcode", 5}}));
    EXPECT_EQ(logged("message: You can't use Rebirth on a Fae with active Evolution Quest!"), 1);
    EXPECT_EQ(logged("message: error code 5"), 3);
}

TEST_F(MsgDispatcherTest, AHundredThousandDamagedMessagesAreOnlyLogLines) {
    const auto names = ProtobufCodec::messageNames();
    // The fixed seed gives the same messages in each run, so a failure can be repeated.
    std::mt19937 random{7};
    // Reading the fields takes the damaged bytes through the decoding.
    for (const std::string& each : names) addMsgCallBack(each, [](const Message& message) { message.fields(); });
    client.open("ChangeNameLayer");
    for (int count = 0; count < 100000; ++count) {
        bytes data(random() % 20);
        // About two thirds of the bytes are below 64. Read as a field key, such a byte means a
        // number from 0 to 7, since 63 >> 3 = 7, and low numbers are the likeliest to exist.
        for (auto& byte : data) byte = static_cast<unsigned char>(random() % 3 ? random() % 64 : random());
        client.receiveBytes(names[random() % names.size()], data);
        // A message may have closed the layer; it's opened again so that its handlers keep meeting
        // damaged input.
        if (count % 1000 == 0 && !client.isOpen("ChangeNameLayer")) client.open("ChangeNameLayer");
    }
    EXPECT_FALSE(client.receiveBytes("CSNoSuchRsp", {1, 2, 3}));
}

TEST_F(MsgDispatcherTest, RegistersTheDescriptorSetsUntilOneIsMissingOrDamaged) {
    expectsErrors = true;
    OwnFiles files;
    files.write("Script/Pbc/db.bin", "no descriptor set");
    Client damaged({.resourceFolders = {files.folder}, .replyFolder = {}, .settingsFile = {}});
    EXPECT_EQ(bridge::call("registerAllfile"), Value(0));
    // Sets registered before the damaged one stay known; CSErrorCode belongs to what would have
    // come after it.
    EXPECT_TRUE(ProtobufCodec::knows("CSChangeNameReq"));
    EXPECT_FALSE(ProtobufCodec::knows("CSErrorCode"));
}

// An operator puts the real server's sets in their place; nothing is rebuilt.
TEST_F(MsgDispatcherTest, WorksWithOtherFieldNumbersAndPackages) {
    OwnFiles files;
    // The sets are changed together, because a type name with the new package is found only if its
    // definition moved too.
    for (const char* set : {"head", "cs_basic", "cs_core", "db", "errcode", "cs_battle", "cs_config"}) {
        const std::string path = std::string("Script/Pbc/") + set + ".bin";
        google::protobuf::FileDescriptorSet descriptors;
        std::ifstream in(RESOURCE_FOLDER "/" + path, std::ios::binary);
        ASSERT_TRUE(descriptors.ParseFromIstream(&in));
        auto& file = *descriptors.mutable_file(0);
        file.set_package("game");
        for (auto& message : *file.mutable_message_type()) changeFields(message);
        files.write(path, descriptors.SerializeAsString());
    }
    // Encoded before the other client exists, while the standard numbers still apply.
    const bytes ownNumbers = ProtobufCodec::encode("CSChangeNameReq", {{"nick_name", "Mira"}});
    Client other({.resourceFolders = {files.folder}, .replyFolder = Client::standardReplies(), .settingsFile = {}});
    other.login();
    other.open("ChangeNameLayer");
    other.type("NameInput", "Mira");
    other.tap("confirmBt");
    EXPECT_EQ(other.sent("CSChangeNameReq").text("nick_name"), "Mira");
    EXPECT_FALSE(other.isOpen("ChangeNameLayer"));
    // Proves that the changed numbers were in use; otherwise the test would pass without testing
    // them.
    EXPECT_NE(ProtobufCodec::encode("CSChangeNameReq", {{"nick_name", "Mira"}}), ownNumbers);
}

TEST_F(MsgDispatcherTest, TheLocalBattleServerTakesItsMessagesInItsLevels) {
    auto filters = [](const char* message) { return bridge::call("CheckFilterMessage", message) == Value(true); };
    EXPECT_FALSE(filters("CSBattleMoveReq"));
    EXPECT_TRUE(filters("CSBattlePrepareRsp"));
    // Inside the level the move request goes to the local server, which it didn't outside; a
    // request that has nothing to do with battle still passes by.
    LevelManager::sShareInstance()->enter(nullptr, {.elite = true});
    EXPECT_TRUE(filters("CSBattleMoveReq"));
    EXPECT_FALSE(filters("CSChangeNameReq"));
    EXPECT_EQ(bridge::call("CheckBothSendMsg", "CSBattleMoveReq"), Value(false));
    EXPECT_EQ(bridge::call("CheckBothSendMsg", "CSBattleCreateReq"), Value(true));
}
