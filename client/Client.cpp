/*
 * Stands in for the host around the game's logic: it sets up a run with a local server, moves
 * between login scene and town, and feeds in messages, items, events and frames. A call typically
 * reaches the logic by function name or by event and then settles, which delivers the server's
 * answers and follows what the logic asked for. Much of the state lies in shared managers and not
 * in the object, so building or destroying a client ends the run before it.
 */
#include "client/Client.h"

#include <algorithm>
#include <cmath>
#include <sstream>
#include <utility>

#include "client/Commands.h"
#include "client/ConsoleScript.h"
#include "client/fields/HeroFields.h"
#include "client/fields/World.h"
#include "client/sample/SampleHero.h"
#include "host/engine/LocalStore.h"
#include "host/engine/Scheduler.h"
#include "host/services/GameResourceManager.h"
#include "host/services/Interceptor.h"
#include "host/services/ItemManager.h"
#include "host/services/LoginManager.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/NotificationCenter.h"
#include "host/services/ScreenStack.h"
#include "host/services/TimeManager.h"
#include "host/services/Transport.h"
#include "host/services/UserData.h"
#include "host/services/XLogicManager.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/Lifetime.h"
#include "runtime/bridge/RunState.h"
#include "runtime/protobuf/ProtobufCodec.h"

namespace {
RunState<bool> firstLoginPlayed;

constexpr float kFrame = 0.05f;     // seconds
constexpr int kDeepestScript = 16;  // a visit may begin with another; deeper ones go in a circle

void runModules(std::initializer_list<const char*> paths) {
    // Each module is guarded by itself, so one that fails doesn't keep the next from running.
    for (const char* path : paths) guarded(path, [&] { bridge::runModule(path); });
}

// What an entry point throws ends that call, as in the host.
void callLogic(const char* function, const Values& arguments = {}) {
    guarded(function, [&] { bridge::callWith(function, arguments); });
}

// Runs the command, and throws when the logic logs an error over it.
void runChecked(Client& client, const std::string& command, std::ostream& out) {
    // Errors inside guarded calls don't come out as exceptions, so the log's error count before
    // and after the command tells whether one happened.
    const int errors = Log::errors();
    try {
        runCommand(client, fillCommand(command), out);
    } catch (const std::exception& failure) {
        throw ClientError(commandName(command) + ": " + failure.what());
    }
    if (Log::errors() == errors) return;
    const auto& lines = Log::lines();
    // Searched from the end, since the newest error is the one that belongs to this command. If no
    // such line is found, a general text takes its place.
    const auto last =
        std::find_if(lines.rbegin(), lines.rend(), [](auto& line) { return line.starts_with("error: "); });
    throw ClientError(commandName(command) + ": " + (last == lines.rend() ? "an error was logged" : *last));
}
}  // namespace

std::string Client::standardFolder() { return SOURCE_FOLDER "/client"; }
std::string Client::standardReplies() { return standardFolder() + "/replies"; }

Client::Client(ClientOptions options)
    : server_(options.replyFolder.empty() ? standardReplies() : options.replyFolder,
              [this](const std::string& command) {
                  // What the server's own commands print is dropped; the stream is there because
                  // runCommand needs one.
                  std::ostringstream unread;
                  runCommand(*this, command, unread);
              }) {
    // Comes before the modules run, so that they don't start on the state of an earlier client.
    RunStateBase::endRun();
    auto folders = std::move(options.resourceFolders);
    // The caller's folders stand before the two standard ones in the list.
    folders.insert(folders.end(), {RESOURCE_FOLDER, SOURCE_FOLDER});
    GameResourceManager::sharedManager()->setFolders(std::move(folders));
    if (!options.settingsFile.empty()) LocalStore::open(options.settingsFile);
    server_.connect();
    // Without a reply folder the server still has the standard replies, but stays silent until
    // replies(true).
    server_.setAnswering(!options.replyFolder.empty());
    runModules({"GameConfig", "Script/GameConfigParse", "Script/Loading/loadingTips", "Script/Login/loginInterface",
                "Script/main", "Script/UserDataManager", "Script/GameConfig/ItemConfigTab",
                "Script/GameConfig/MapDataTable", "Script/GameConfig/MapMusicTable", "Script/GameConfig/MonsterInfo",
                "Script/GameConfig/NpcMapRelateData", "Script/DeathTip/preOpenLayer", "Script/spriteDataConfig",
                "Script/Task/TaskState", "Script/Friend/OtherPlayerWeapon", "Script/Friend/playerfunccall",
                "Script/Friend/TW_Function", "Script/NetWork/LocalServerFilter"});
    // Needs the modules above. A result other than 1 is logged, and the construction goes on.
    if (bridge::call("registerAllfile") != Value(1)) Log::error("the protocol is incomplete");
    enterLoginScene();
    settle();
}

// The scene goes first, while the state of the run that its nodes may use is still there.
Client::~Client() {
    Display::runScene(nullptr);
    RunStateBase::endRun();
}

void Client::enterLoginScene() {
    XLogicManager::enterLoginScene();
    callLogic("enterLoginLayer");
}

// The order matters: first the hero's data, then the scene, then the modules that bind to it, and
// last the server's replies, delivered once before and once after the town is entered. Each step
// of the logic is guarded, so one that throws doesn't stop the rest.
void Client::login(int64_t account) {
    enterSampleHero(account);
    MainMenuLayer::enterMainScene();
    runModules({"Script/GameUILayer"});  // binds the HUD that there is now
    callLogic("CreateChatToolLayer", {Value(MainMenuLayer::getMainMenuLayer())});
    callLogic("InitSmallChatArea");
    callLogic("InitTimingActivityMgr");
    TimeManager::Get()->sync(timeSeconds());
    callLogic("checkUserInfo");
    // The exchange reads and sets the mark in one step, so a later login of the run doesn't push
    // the file again. While the server is silent the mark isn't touched.
    if (server_.isAnswering() && !std::exchange(*firstLoginPlayed, true))
        server_.push(standardFolder() + "/firstLogin.txt");
    server_.pushAtLogin(standardFolder() + "/login");  // the features listen by now, and the HUD has yet to ask them
    pushClass();
    if (!server_.isAnswering()) HideWaitingLayer();  // it would wait for ever for what the login has asked
    for (const char* step : {"InitAutoFightInfo", "InitGameUILayer"}) callLogic(step);
    server_.deliver();  // the HUD sets its badges from these replies when the town is entered
    NotificationCenter::defaultCenter()->broadcast(GM_E_ENTER_MAINLAND);
    server_.deliver();  // the eight-day gift has only asked now, and the automatic screens must know whether it is due
    callLogic("setLoginNum", {Value(1)});
    callLogic("EnterFristAppearUI");
    settle();
}

// The two figures of a class share the file of the odd one.
void Client::pushClass() {
    const int64_t type = UserData::GetUserType();
    // Types 3 and 4 both read 3.txt. A class without a file pushes nothing.
    const std::string file = standardFolder() + "/classes/" + std::to_string(type % 2 ? type : type - 1) + ".txt";
    if (std::filesystem::exists(file)) server_.push(file);
}

// The logic clears its own state first, while hero and world still exist. Only then are they
// emptied and the login scene entered.
void Client::logout() {
    callLogic("unRegisterBattleHandlers");
    callLogic("clearUserInfo");
    callLogic("ResetTalentMgr");
    UserData::SetUserInfo({});
    leaveWorld();
    enterLoginScene();
    settle();
}

// Ends a frame: delivers what the server answered, and does what the logic asked of the game's flow.
void Client::settle() {
    // Commands that the server plays come back here through the client's methods. Returning keeps
    // them from delivering replies in the middle of a script.
    if (server_.isPlaying()) return;
    server_.deliver();
    // login() and logout() settle again themselves, so taking a request must also clear it, or
    // this would never end.
    if (LoginManager::Get()->takeLogin()) login();
    if (XLogicManager::sharedManager()->takeBackToLogin()) logout();
    if (XLogicManager::sharedManager()->takeNextAppearUI()) callLogic("EnterFristAppearUI");
    Object::sweep();
}

// Stops at the first command that fails. The exception then replaces the output collected so far.
std::string Client::run(const std::string& script) {
    std::ostringstream out;
    for (const std::string& command : commandsOf(script)) runChecked(*this, command, out);
    return out.str();
}

void Client::play(const std::string& file) {
    // Sixteen scripts may be open within each other; the next one throws, before the count is
    // raised.
    if (nestedScripts_ == kDeepestScript) throw ClientError("scripts play each other in a circle");
    Lifetime playing;
    ++nestedScripts_;
    // Tied to the lifetime, so the count also falls when a command throws.
    playing.atEnd([this] { --nestedScripts_; });
    run(readScript(standardFolder() + "/" + file + ".txt"));
}

bool Client::hasVisit(const std::string& screen) {
    return std::filesystem::exists(standardFolder() + "/visits/" + screen + ".txt");
}

// Starts each visit from a fresh login scene. A main menu means that a hero is in the game, and
// logout() enters the login scene by itself. The name is checked first, so an unknown one changes
// nothing.
void Client::visit(const std::string& screen) {
    if (!hasVisit(screen)) throw ClientError(screen + " has no visit");
    if (MainMenuLayer::getMainMenuLayer())
        logout();
    else
        enterLoginScene();
    // Comes before the script, whose login may need the server's answers.
    replies(true);
    play("visits/" + screen);
}

void Client::replies(bool on) { server_.setAnswering(on); }

// Makes an open screen the current one and announces it with the closing event; layerClose() sends
// the same event with an empty instance.
void Client::current(const std::string& screen) {
    callLogic("SetLayerInstance", {Value(&openLayerOf(screen))});
    event(GM_LUA_LAYER_CLOSE);
}

void Client::hero(const std::string& field, int64_t value) {
    const int heroClass = UserData::GetUserType();
    setHeroField(field, value);
    // Only a change of class needs that class's replies, which settle() then delivers. Other
    // fields push nothing.
    if (UserData::GetUserType() != heroClass) pushClass();
    settle();
}

void Client::hero(const std::string& field, const std::string& text) { setHeroText(field, text); }

void Client::world(const std::string& field, const std::string& value) {
    setWorld(field, value);
    settle();
}

void Client::item(int position, int itemId, int64_t count) { ItemManager::Get()->setItem(position, itemId, count); }

// Searches from the end, so of several messages with the name the last one counts. The reference
// points into the server's list and ends when takeSent() clears it.
const LocalServer::Sent& Client::latest(const std::string& name) const {
    for (auto message = server_.sent().rbegin(); message != server_.sent().rend(); ++message)
        if (message->name == name) return *message;
    throw ClientError("no " + name + " was sent");
}

Message Client::sent(const std::string& name) const {
    // Only messages with encoded data can be decoded; for the others sentText() gives the fields
    // as text.
    const auto& data = latest(name).data;
    if (!data) throw ClientError("the host builds " + name + ", see sentText");
    return ProtobufCodec::decode(name, *data).value();
}

std::string Client::sentText(const std::string& name) const { return latest(name).fields(); }

int Client::sentCount(const std::string& name) const {
    return static_cast<int>(std::ranges::count(server_.sent(), name, &LocalServer::Sent::name));
}

// Gives one line for each message, name first and then its fields if it has some. The list is
// emptied, so the next call tells only what is new.
std::vector<std::string> Client::takeSent() {
    std::vector<std::string> lines;
    for (const auto& message : server_.sent()) {
        std::string fields = message.fields();
        lines.push_back(message.name + (fields.empty() ? "" : " " + fields));
    }
    server_.clearSent();
    return lines;
}

void Client::answered(const std::string& request) { WaitingLayerManager::Get()->received(request); }

bool Client::receive(const std::string& name, const Fields& fields) {
    return receiveBytes(name, ProtobufCodec::encode(name, fields));
}

bool Client::receiveBytes(const std::string& name, bytes data) {
    // The answer is kept before settling, which may deliver further messages.
    const bool taken = MessageHandler::sShareInstance()->receive(name, std::move(data));
    settle();
    return taken;
}

// Not guarded here, unlike callLogic: an exception that comes out reaches the caller, and the
// frame isn't settled.
Values Client::call(const std::string& function, const Values& arguments) {
    Values results = interceptor->call(function, arguments);
    settle();
    return results;
}

void Client::event(int event) {
    NotificationCenter::defaultCenter()->broadcast(event);
    settle();
}

void Client::layerClose() {
    callLogic("SetLayerInstance", {Value()});
    event(GM_LUA_LAYER_CLOSE);
}

void Client::tick(double seconds) {
    static const Values frameTime{Value(kFrame)};
    // Time passes in whole frames, rounded: 1.3 seconds make 26 and 0.02 make none. Zero or less
    // does nothing.
    for (auto frames = std::llround(seconds / kFrame); frames > 0; --frames) {
        // Timers and clock move before the logic's update, so it sees the new time. Settling ends
        // each frame, so answers arrive between frames and not all at the end.
        Scheduler::advance(kFrame);
        TimeManager::Get()->step();
        callLogic("updateGameUI", frameTime);
        settle();
    }
}
