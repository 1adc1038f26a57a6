/*
 * Carries messages between the game logic, the host and whoever plays the server. Requests built
 * here are encoded by send and leave through sendMessage to server_, while askServer writes its
 * fields as text and hands them to serverOfHost_. Incoming messages enter at receive, which stores
 * the package, releases the waiting overlay, updates the host's own records and then asks the
 * logic to process it.
 */
#include "host/services/Transport.h"

#include <iomanip>
#include <sstream>

#include "host/services/Interceptor.h"
#include "host/services/ScreenStack.h"
#include "host/services/UserData.h"
#include "host/services/keepOtherUser.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"
#include "runtime/protobuf/ProtobufCodec.h"

namespace {
// In protobuf text format, after a space.
void write(std::ostream& out, const std::string& name, const FieldValue& value) {
    // Recurses through lists and nested messages. A list repeats the name for each item, so a
    // holding 1 and 2 becomes " a: 1 a: 2", and an empty list writes nothing. A nested message
    // holding b as 1 becomes " a { b: 1 }".
    std::visit(
        [&]<class Content>(const Content& content) {
            if constexpr (std::same_as<Content, FieldValue::List>) {
                for (const FieldValue& item : content) write(out, name, item);
            } else if constexpr (std::same_as<Content, std::shared_ptr<const Fields>>) {
                out << ' ' << name << " {";
                for (const Field& field : *content) write(out, field.name, field.value);
                out << " }";
            } else if constexpr (std::same_as<Content, std::string>) {
                out << ' ' << name << ": " << std::quoted(content);
            } else {
                out << ' ' << name << ": " << std::boolalpha << content;
            }
        },
        value.get());
}
}  // namespace

void askServer(const std::string& request, const Fields& values) {
    std::ostringstream written;
    for (const Field& field : values) write(written, field.name, field.value);
    const std::string fields = written.str();
    hostLog("the host asks " + request + fields);
    // The leading space separates request and fields in the log line but is cut for the server.
    // The empty check is needed because substr(1) throws on an empty string.
    if (const auto& server = OnlineNetworkManager::sShareInstance()->serverOfHost_)
        server(request, fields.empty() ? fields : fields.substr(1));
}

OnlineNetworkManager* OnlineNetworkManager::sShareInstance() {
    static RunState<OnlineNetworkManager> manager;
    return &manager.get();
}

void OnlineNetworkManager::sendMessage(const std::string& name, const bytes& data, int length, bool) {
    // Only the first length bytes are copied and sent, so length must not exceed the size of data.
    // With no server set, the message is dropped.
    if (server_) server_(name, bytes(data.begin(), data.begin() + length));
}

void OnlineNetworkManager::send(const std::string& name, const Fields& fields) {
    ProtobufCodec::encode(name, fields, [&](const bytes& data, int length) { sendMessage(name, data, length, true); });
}

void OnlineNetworkManager::SendMoveFairyPosReq(int fromPosition, int toPosition) {
    send("CSMoveFairyPosReq", {{"from_pos", fromPosition}, {"to_pos", toPosition}});
}

void OnlineNetworkManager::sendEquipComposeReq(int exchangeId, int itemPosition, int times) {
    send("CSEquipmentComposeReq",
         {{"exchange_item_id", exchangeId}, {"from_item_pos", std::vector{itemPosition}}, {"multi", times}});
}

void OnlineNetworkManager::sendGetTaskStatusMessage(int questId) { logCall("sendGetTaskStatusMessage", questId); }

MessageHandler* MessageHandler::sShareInstance() {
    static RunState<MessageHandler> handler;
    return &handler.get();
}

bool MessageHandler::receive(const std::string& name, bytes data) {
    interceptor->beforeMessage(name, data);
    // Must be stored before the logic is called, because handlers fetch the current message
    // through getWildMsgPackage. It stays there until the next message replaces it.
    package_ = {name, std::move(data)};
    WaitingLayerManager::Get()->received(name);
    bool taken = false;
    guarded("message " + name, [&] {
        // The host's records are filled before the logic runs, so its handlers already read the
        // new values. A reply that does not decode leaves them unchanged.
        if (name == "CSAttributesRsp")
            if (auto reply = ProtobufCodec::decode(name, package_.ReadBuff())) UserData::Get()->keepAttributes(*reply);
        if (name == "CSGetUserInfoRsp")
            if (auto reply = ProtobufCodec::decode(name, package_.ReadBuff())) keepOtherUser(*reply);
        // process_message runs only when processedByLua answered true for this name; an answer
        // that is not a boolean counts as false.
        taken = bridge::call("processedByLua", name).as<bool>().value_or(false) &&
                bridge::call("process_message").as<bool>().value_or(false);
    });
    return taken;
}
