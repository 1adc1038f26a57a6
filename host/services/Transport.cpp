#include "host/services/Transport.h"

#include "host/services/ScreenStack.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

OnlineNetworkManager* OnlineNetworkManager::sShareInstance() {
    static RunState<OnlineNetworkManager> manager;
    return &manager.get();
}

void OnlineNetworkManager::sendMessage(const std::string& name, const bytes& data, int length, bool) {
    if (server_) server_(name, bytes(data.begin(), data.begin() + length));
}

MessageHandler* MessageHandler::sShareInstance() {
    static RunState<MessageHandler> handler;
    return &handler.get();
}

bool MessageHandler::receive(const std::string& name, bytes data) {
    package_ = {name, std::move(data)};
    WaitingLayerManager::Get()->received(name);
    bool taken = false;
    guarded("message " + name, [&] {
        taken = bridge::call("processedByLua", name).as<bool>().value_or(false) &&
                bridge::call("process_message").as<bool>().value_or(false);
    });
    return taken;
}
