// The connection to the game server, as the logic sees it.
#pragma once
#include <functional>
#include <string>

#include "host/engine/Files.h"

class OnlineNetworkManager {
public:
    static OnlineNetworkManager* sShareInstance();
    void sendMessage(const std::string& name, const bytes& data, int length,
                     bool cache);  // one encoded message to the game server

    // Whoever plays the server. It must not answer inside the call.
    void setServer(std::function<void(const std::string& name, const bytes& data)> server) {
        server_ = std::move(server);
    }

private:
    std::function<void(const std::string&, const bytes&)> server_;
};

class Package {
public:
    Package() = default;
    Package(std::string name, bytes data) : name_(std::move(name)), data_(std::move(data)) {}
    const std::string& GetCmd() const { return name_; }  // message name
    const bytes& ReadBuff() const { return data_; }      // encoded protobuf bytes

private:
    std::string name_;
    bytes data_;
};

class MessageHandler {
public:
    static MessageHandler* sShareInstance();
    const Package* getWildMsgPackage() const { return &package_; }  // the message that the host passes on now

    // A message from the server: drops the busy overlay that waited for it and passes it to the logic. True when a
    // handler took it.
    bool receive(const std::string& name, bytes data);

private:
    Package package_;
};
