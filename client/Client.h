// The headless client: one run of host and logic, driven as a user and the server would. Console and tests stand on it.
#pragma once
#include <string>
#include <vector>

#include "client/ClientError.h"
#include "client/LocalServer.h"
#include "host/engine/Basics.h"
#include "runtime/bridge/Value.h"
#include "runtime/protobuf/Message.h"

class Layer;

struct ClientOptions {
    std::vector<std::string> resourceFolders;  // searched before those of the build
    std::string replyFolder;   // sample replies of the local server; without it the server begins silent
    std::string settingsFile;  // the device's settings; without it they end with the run
};

class Client {
public:
    explicit Client(ClientOptions options = {});  // starts a fresh run, at the login scene
    ~Client();
    Client(const Client&) = delete;
    Client& operator=(const Client&) = delete;

    static std::string standardReplies();  // the sample replies that come with the source
    static std::string standardFolder();   // that holds them, the pushes at login and the visits
    static bool hasVisit(const std::string& screen);

    // Console commands, a line each; gives what they print. Throws at the first that fails or logs an error.
    std::string run(const std::string& script);
    void play(const std::string& file);     // the same for a file of the standard folder: "login/companions"
    void visit(const std::string& screen);  // plays its visit from the login scene, with the sample replies on
    void replies(bool on);                  // whether the server answers, and pushes at login

    static constexpr int64_t kSampleAccount = 100001;  // the hero's in the sample replies
    void login(int64_t account = kSampleAccount);      // the town comes up
    void logout();                                     // back to the login scene

    // Screens by their name in the registry of tags; those that are open also by their class.
    void open(const std::string& screen);
    bool isOpen(const std::string& screen) const;
    void hostRemoves(const std::string& screen);  // as the host does when a scene ends
    void current(const std::string& screen);      // the host makes it the current one and closes the others

    // Controls by their paths, as `show` prints them: "closeBtn", "friendList[2]/giftBtn", "layout/name".
    void tap(const std::string& control);
    void touch(Point point = {1, 1});  // beside every control
    void type(const std::string& control, const std::string& text);
    void drag(const std::string& from, const std::string& to);
    void swipe(const std::string& control, const std::string& place);  // start, end, next, previous or a number
    void swipe(const std::string& control, int place) { swipe(control, std::to_string(place)); }

    std::string show() const;                                            // what the player sees, as a tree of lines
    std::string show(const std::string& control) const;                  // its branch of that tree
    bool sees(const std::string& control) const;                         // whether the tree has it
    std::string textOf(const std::string& control) const;                // its line, without its path and colour
    std::vector<std::string> textsIn(const std::string& control) const;  // all texts in it: those of a row
    Color3 colorOf(const std::string& label) const;

    // What the host keeps.
    void hero(const std::string& field, int64_t value);              // a number of UserInfo, with the host's event
    void hero(const std::string& field, const std::string& text);    // name, guildName
    void world(const std::string& field, const std::string& value);  // map, level, entrance, time
    void world(const std::string& field, int64_t value) { world(field, std::to_string(value)); }
    void item(int position, int itemId, int64_t count);

    Message sent(const std::string& name) const;          // the latest one of that name since the last look
    std::string sentText(const std::string& name) const;  // its fields as text; also of a request that the host builds
    int sentCount(const std::string& name) const;
    std::vector<std::string> takeSent();        // all of them, a line each in protobuf text format
    void answered(const std::string& request);  // the host has read the reply itself: the busy key falls

    // A message from the server; true when a handler took it.
    bool receive(const std::string& name, const Fields& fields);
    bool receiveBytes(const std::string& name, bytes data);
    // An entry point of the logic, as the host calls it.
    Values call(const std::string& function, const Values& arguments = {});
    void event(int event);
    void layerClose();          // the host closes all screens but the current one
    void tick(double seconds);  // lets time pass

private:
    Layer* layerOf(const std::string& name) const;  // null while it is closed
    Layer& openLayerOf(const std::string& screen) const;
    const LocalServer::Sent& latest(const std::string& name) const;
    void pushClass();
    void enterLoginScene();
    void settle();
    LocalServer server_;
    int nestedScripts_ = 0;
};
