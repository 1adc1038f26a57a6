#include "client/Client.h"

#include <algorithm>
#include <cmath>

#include "Script/Common/Screen.h"
#include "Script/GameConfig/uiTagDefine.h"
#include "Script/UILayerRouter.h"
#include "client/SampleHero.h"
#include "client/ScreenTree.h"
#include "host/engine/LocalStore.h"
#include "host/engine/Scheduler.h"
#include "host/services/Dialogs.h"
#include "host/services/GameResourceManager.h"
#include "host/services/LoginManager.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/NotificationCenter.h"
#include "host/services/TimeManager.h"
#include "host/services/Transport.h"
#include "host/services/UserData.h"
#include "host/services/XLogicManager.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"
#include "runtime/protobuf/ProtobufCodec.h"

namespace {
constexpr float kFrame = 0.05f;  // seconds

void runModules(std::initializer_list<const char*> paths) {
    for (const char* path : paths) guarded(path, [&] { bridge::runModule(path); });
}

// What an entry point throws ends that call, as in the host.
void callLogic(const char* function, const Values& arguments = {}) {
    guarded(function, [&] { bridge::callWith(function, arguments); });
}

std::string choices(const Dialog& dialog) {
    std::string names;
    for (const Dialog::Choice& choice : dialog.choices) names += (names.empty() ? " " : " or ") + choice.name;
    return names;
}
}  // namespace

std::string Client::standardReplies() { return SOURCE_FOLDER "/client/replies"; }

Client::Client(ClientOptions options) : server_(options.replyFolder) {
    RunStateBase::endRun();
    auto folders = std::move(options.resourceFolders);
    folders.insert(folders.end(), {RESOURCE_FOLDER, SOURCE_FOLDER});
    GameResourceManager::sharedManager()->setFolders(std::move(folders));
    if (!options.settingsFile.empty()) LocalStore::open(options.settingsFile);
    server_.connect();
    runModules({"GameConfig", "Script/GameConfigParse", "Script/Loading/loadingTips", "Script/Login/loginInterface",
                "Script/main", "Script/UserDataManager", "Script/GameConfig/ItemConfigTab",
                "Script/GameConfig/MapDataTable", "Script/GameConfig/MapMusicTable", "Script/GameConfig/MonsterInfo",
                "Script/GameConfig/NpcMapRelateData", "Script/DeathTip/preOpenLayer", "Script/spriteDataConfig"});
    if (bridge::call("registerAllfile") != Value(1)) Log::error("the protocol is incomplete");
    enterLoginScene();
    settle();
}

Client::~Client() {
    Display::runScene(nullptr);
    RunStateBase::endRun();
}

void Client::enterLoginScene() {
    XLogicManager::enterLoginScene();
    callLogic("enterLoginLayer");
}

void Client::login() {
    enterSampleHero();
    MainMenuLayer::enterMainScene();
    runModules({"Script/GameUILayer"});  // binds the HUD that there is now
    callLogic("CreateChatToolLayer", {Value(MainMenuLayer::getMainMenuLayer())});
    callLogic("InitSmallChatArea");
    TimeManager::Get()->sync(timeSeconds());
    for (const char* step : {"checkUserInfo", "InitAutoFightInfo", "InitGameUILayer"}) callLogic(step);
    NotificationCenter::defaultCenter()->broadcast(GM_E_ENTER_MAINLAND);
    callLogic("setLoginNum", {Value(1)});
    callLogic("EnterFristAppearUI");
    settle();
}

void Client::logout() {
    callLogic("clearUserInfo");
    UserData::SetUserInfo({});
    enterLoginScene();
    settle();
}

// Ends a frame: delivers what the server answered, and does what the logic asked of the game's flow.
void Client::settle() {
    server_.deliver();
    if (LoginManager::Get()->takeLogin()) login();
    if (XLogicManager::sharedManager()->takeBackToLogin()) logout();
    if (XLogicManager::sharedManager()->takeNextAppearUI()) callLogic("EnterFristAppearUI");
    Object::sweep();
}

// ---- screens

void Client::open(const std::string& screen) {
    auto tag = UITagTable::find(screen);
    if (!tag) throw ClientError("no screen is named " + screen);
    auto* menu = MainMenuLayer::getMainMenuLayer();
    if (!menu) throw ClientError("there is no main scene, log in first");
    if (!isRouted(*tag)) ScreenKeeper::openByTag(*tag);  // the feature that leads to it does so
    const bool opened = menu->showUILayerByTag(*tag, true);
    settle();
    if (!opened) throw ClientError(screen + " did not open");
}

bool Client::isOpen(const std::string& screen) const {
    auto* menu = MainMenuLayer::getMainMenuLayer();
    auto tag = UITagTable::find(screen);
    return menu && tag && menu->findUILayerByTag(*tag);
}

void Client::hostRemoves(const std::string& screen) {
    if (!isOpen(screen)) throw ClientError(screen + " is not open");
    MainMenuLayer::getMainMenuLayer()->findUILayerByTag(*UITagTable::find(screen))->removeFromParent();
    settle();
}

Control* Client::find(const std::string& wanted) const {
    for (const SeenControl& seen : seenControls())
        if (seen.name == wanted || seen.layout + "/" + seen.name == wanted) return seen.control;
    throw ClientError("no control " + wanted + " is to be seen");
}

void Client::tap(const std::string& name) {
    if (!Dialog::open().empty()) {
        if (!Dialog::choose(name)) throw ClientError("a dialog is open, tap" + choices(Dialog::open().back()));
        return settle();
    }
    auto* button = dynamic_cast<Button*>(find(name));
    if (!button) throw ClientError(name + " is no button");
    if (!button->isEnabled()) throw ClientError(name + " is disabled");
    const bool taken =
        Layer::touchIsTaken(button->getWorldPosition(), button->getCurrentNode(), button->touchPriority());
    if (!taken) button->tap();
    settle();
    if (taken) hostLog("a layer before " + name + " took the touch");
}

void Client::type(const std::string& name, const std::string& text) {
    auto* box = dynamic_cast<EditBox*>(find(name));
    if (!box) throw ClientError(name + " takes no text");
    box->setString(text);
}

std::string Client::show() const { return describeScreens(); }
std::string Client::textOf(const std::string& control) const { return find(control)->describe(); }

// ---- the server

Message Client::sent(const std::string& name) const {
    for (auto message = server_.sent().rbegin(); message != server_.sent().rend(); ++message)
        if (message->name == name) return ProtobufCodec::decode(name, message->data).value();
    throw ClientError("no " + name + " was sent");
}

int Client::sentCount(const std::string& name) const {
    return static_cast<int>(std::ranges::count(server_.sent(), name, &LocalServer::Sent::name));
}

std::vector<std::string> Client::takeSent() {
    std::vector<std::string> lines;
    for (const auto& message : server_.sent()) {
        std::string fields = ProtobufCodec::toText(message.name, message.data);
        lines.push_back(message.name + (fields.empty() ? "" : " " + fields));
    }
    server_.clearSent();
    return lines;
}

bool Client::receive(const std::string& name, const Fields& fields) {
    return receiveBytes(name, ProtobufCodec::encode(name, fields));
}

bool Client::receiveBytes(const std::string& name, bytes data) {
    const bool taken = MessageHandler::sShareInstance()->receive(name, std::move(data));
    settle();
    return taken;
}

Values Client::call(const std::string& function, const Values& arguments) {
    Values results = bridge::callWith(function, arguments);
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
    for (auto frames = std::llround(seconds / kFrame); frames > 0; --frames) {
        Scheduler::advance(kFrame);
        TimeManager::Get()->step();
        callLogic("updateGameUI", {Value(kFrame)});
        settle();
    }
}
