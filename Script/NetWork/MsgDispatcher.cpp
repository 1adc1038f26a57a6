/*
 * Connects message names with handlers, in both directions of the traffic. Modules register
 * functions under a name; for an incoming package process_message looks up the name, decodes the
 * content and calls the functions in the order of registration until one returns true. Outgoing
 * messages are encoded and passed to the network manager. Descriptor sets have to be registered
 * before the codec can know the messages they describe.
 */
#include "Script/NetWork/MsgDispatcher.h"

#include <algorithm>
#include <unordered_map>
#include <vector>

#include "Script/Common/fillText.h"
#include "Script/GameConfig/Localization.h"
#include "Script/GameConfig/uiTagDefine.h"
#include "host/services/GameApi.h"
#include "host/services/GameResourceManager.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/Transport.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"
#include "runtime/protobuf/ProtobufCodec.h"

namespace {
struct Entry {
    MessageFunction function;
    void* owner;
    // process_message works on a copy of the list, which an erase doesn't reach; this flag, shared
    // by both, does.
    bool removed = false;
};
using Entries = std::vector<std::shared_ptr<Entry>>;

// Returns true, so handlers added later for CSErrorCode don't get the message.
bool printErrStr(const Message& error) {
    const auto code = static_cast<int>(error.number("errcode"));
    if (auto* menu = MainMenuLayer::getMainMenuLayer()) menu->hideUILayerByTag(UITagTable::ForcePKAnimLayer);
    ShowMessage(fillText(getErrStr(code), {error.text("param")}));
    return true;
}

// A name stands here as long as it has a handler.
struct Registry {
    std::unordered_map<std::string, Entries> lists{
        {"CSErrorCode", {std::make_shared<Entry>(Entry{.function = printErrStr, .owner = nullptr})}}};
    bool knowsProtocol = false;  // all descriptor sets are there
};
RunState<Registry> registry;

// A handler for a message that can't come is a typing mistake. Modules register theirs before the protocol is known.
void checkName(const std::string& name) {
    // Merely reports: the handler is registered all the same.
    if (registry->knowsProtocol && !ProtobufCodec::knows(name))
        Log::error("a handler waits for " + name + ", which the protocol doesn't have");
}

// Registered in this order, as a set may need another one to be there already.
constexpr const char* kDescriptorSets[] = {"head.bin",    "cs_basic.bin",  "cs_core.bin",  "db.bin",
                                           "errcode.bin", "cs_battle.bin", "cs_config.bin"};

// Returns 0 at the first set that can't be read or registered. The earlier ones stay registered,
// but knowsProtocol remains false and names go unchecked.
int registerAllfile() {
    for (const char* set : kDescriptorSets) {
        const std::string path =
            GameResourceManager::sharedManager()->storedFullPathFromRelativePath(std::string("Script/Pbc/") + set);
        hostLog("register file " + path);
        auto content = readFile(path);
        if (!content) return 0;
        if (!ProtobufCodec::registerDescriptorSet(*content)) {
            Log::error(path + " is no descriptor set, or needs one that is missing");
            return 0;
        }
    }
    registry->knowsProtocol = true;
    // Catches up on the names that were registered before the protocol was known.
    for (const auto& [name, entries] : registry->lists) checkName(name);
    return 1;
}

void registerfile(const std::string& content) {
    if (!ProtobufCodec::registerDescriptorSet(bytes(content.begin(), content.end())))
        Log::error("these bytes are no descriptor set");
}
}  // namespace

void addMsgCallBack(const std::string& name, MessageFunction function, void* owner) {
    checkName(name);
    Entries& entries = registry->lists[name];
    // The function alone decides: the same one with another owner isn't added, and the first owner
    // stays. A list created by the line above is empty, so it always goes on to receive its entry.
    if (std::ranges::any_of(entries, [&](auto& entry) { return entry->function == function; })) return;
    entries.push_back(std::make_shared<Entry>(Entry{.function = std::move(function), .owner = owner}));
}

void removeMsgCallBack(const std::string& name, const MessageFunction& function) {
    auto list = registry->lists.find(name);
    if (list == registry->lists.end()) return;
    auto entry = std::ranges::find_if(list->second, [&](auto& listed) { return listed->function == function; });
    if (entry == list->second.end()) return;
    (*entry)->removed = true;
    // The mark is set before this, as the iterator is invalid afterwards.
    list->second.erase(entry);
    if (list->second.empty()) registry->lists.erase(list);
}

// The sending happens inside the callback, once encode has the bytes; the result is encode's own.
bool send_message(const std::string& name, const Fields& message, bool cache) {
    return ProtobufCodec::encode(name, message, [&](const bytes& data, int length) {
        OnlineNetworkManager::sShareInstance()->sendMessage(name, data, length, cache);
    });
}

bool MsgDispatcher::processedByLua(const std::string& name) { return registry->lists.contains(name); }

bool MsgDispatcher::process_message() {
    const Package* package = MessageHandler::sShareInstance()->getWildMsgPackage();
    const std::string name = package->GetCmd();
    hostLog("receive wild message: cmd = " + name);
    auto list = registry->lists.find(name);
    // Without a handler the package isn't even decoded.
    if (list == registry->lists.end()) return false;
    const auto message = ProtobufCodec::decode(name, package->ReadBuff());
    if (!message) {
        hostLog("can't decode " + name);
        return false;
    }
    // A copy: handlers may add handlers, which wait for the next message, and remove others, which are passed over.
    for (const auto& entry : Entries(list->second)) {
        // The copy shares ownership, so an entry that its own handler removes lives until the
        // round is over. The iterator into the registry isn't used any more, since a handler may
        // have erased the name.
        if (entry->removed || !entry->function) continue;
        bool consumed = false;
        guarded("handler of " + name, [&] { consumed = entry->function(entry->owner, *message); });
        if (consumed) return true;
    }
    return false;
}

// Includes the built-in handler for CSErrorCode.
int MsgDispatcher::handlerCount() {
    int count = 0;
    for (const auto& [name, entries] : registry->lists) count += static_cast<int>(entries.size());
    return count;
}

// Code 7 is looked up as ERR_errcode_7; if that has no text, the result is "error code 7", so the
// player doesn't face an empty message.
std::string getErrStr(int code) {
    std::string text = GetLuaLocalization("ERR_errcode_" + std::to_string(code));
    return text.empty() ? "error code " + std::to_string(code) : text;
}

BRIDGE_FUNCTION(registerAllfile);
BRIDGE_FUNCTION(registerfile);
BRIDGE_FUNCTION(getErrStr);
BRIDGE_FUNCTION_AS("processedByLua", MsgDispatcher::processedByLua);
BRIDGE_FUNCTION_AS("process_message", MsgDispatcher::process_message);
