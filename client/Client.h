// The headless client: one run of host and logic, driven as a user and the server would. Console and tests stand on it.
#pragma once
#include <stdexcept>
#include <string>
#include <vector>

#include "client/LocalServer.h"
#include "runtime/bridge/Value.h"
#include "runtime/protobuf/Message.h"

class Control;

struct ClientError : std::runtime_error {  // something was asked that isn't there
    using std::runtime_error::runtime_error;
};

struct ClientOptions {
    std::vector<std::string> resourceFolders;  // searched before those of the build
    std::string replyFolder;                   // sample replies of the local server; without it the server is silent
    std::string settingsFile;                  // the device's settings; without it they end with the run
};

class Client {
public:
    explicit Client(ClientOptions options = {});  // starts a fresh run, at the login scene
    ~Client();
    Client(const Client&) = delete;
    Client& operator=(const Client&) = delete;

    static std::string standardReplies();  // the sample replies that come with the source

    void login();   // the player has an account: the town comes up
    void logout();  // back to the login scene

    void open(const std::string& screen);  // by its name in the registry
    bool isOpen(const std::string& screen) const;
    void hostRemoves(const std::string& screen);  // as the host does when a scene ends

    // Controls by name; where several have it, the one in front, or "layout/name".
    void tap(const std::string& control);
    void type(const std::string& control, const std::string& text);
    std::string show() const;                              // what the player sees, as a tree of lines
    std::string textOf(const std::string& control) const;  // its line in that tree

    Message sent(const std::string& name) const;  // the latest one of that name since the last look
    int sentCount(const std::string& name) const;
    std::vector<std::string> takeSent();  // all of them, a line each in protobuf text format

    // A message from the server; true when a handler took it.
    bool receive(const std::string& name, const Fields& fields);
    bool receiveBytes(const std::string& name, bytes data);
    // An entry point of the logic, as the host calls it.
    Values call(const std::string& function, const Values& arguments = {});
    void event(int event);
    void layerClose();          // the host closes all screens but the current one
    void tick(double seconds);  // lets time pass

private:
    Control* find(const std::string& control) const;
    void enterLoginScene();
    void settle();
    LocalServer server_;
};
