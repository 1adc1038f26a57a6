#include "Script/Common/Screen.h"

#include <map>

#include "Script/ChatToolLayer.h"
#include "host/engine/AspriteManager.h"
#include "host/engine/Scheduler.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/ScreenStack.h"
#include "host/services/TimeManager.h"
#include "runtime/Log.h"
#include "runtime/bridge/RunState.h"

namespace {
struct OpenScreens {
    std::map<const ScreenStyle*, std::shared_ptr<Screen>> all;
    std::set<const ScreenStyle*> watched;  // for the run: their observers stay
};
RunState<OpenScreens> screens;

// The observer ends with the lifetime.
void observe(Lifetime& lifetime, std::function<int(int event)> observer) {
    auto* center = NotificationCenter::defaultCenter();
    Handle handle = center->registerScriptObserver(std::move(observer));
    lifetime.atEnd([handle] { NotificationCenter::defaultCenter()->unregisterScriptObserver(handle); });
}

struct Entry {
    const ScreenStyle* style;
    ScreenKeeper::Make make;
};
std::vector<Entry>& entries() {
    static std::vector<Entry> all;
    return all;
}
}  // namespace

// ---- opening

bool ScreenKeeper::enter(const ScreenStyle& style, Make make) {
    entries().push_back({&style, make});
    return true;
}

std::set<int> ScreenKeeper::tags() {
    std::set<int> all;
    for (const Entry& entry : entries()) all.insert(entry.style->tag);
    return all;
}

std::shared_ptr<Screen> ScreenKeeper::openByTag(int tag) {
    for (const Entry& entry : entries())
        if (entry.style->tag == tag) return open(*entry.style, nullptr, entry.make);
    return nullptr;
}

std::shared_ptr<Screen> ScreenKeeper::find(const ScreenStyle& style) {
    auto screen = screens->all.find(&style);
    return screen == screens->all.end() ? nullptr : screen->second;
}

std::shared_ptr<Screen> ScreenKeeper::open(const ScreenStyle& style, Layer* parent, Make make) {
    if (auto open = find(style)) {
        if (!parent || open->layer() == parent) return open;
        open->destroy();  // it moves to the layer that is given now
    }
    if (!parent && !MainMenuLayer::getMainMenuLayer()) return nullptr;
    auto screen = screens->all[&style] = make();
    screen->open(style, parent);
    return screen->layer() ? screen : nullptr;
}

void ScreenKeeper::attach(const ScreenStyle& style, Make make) {
    if (auto before = find(style)) before->destroy();
    Layout* layout = RIDUD::UIManager::sharedManager()->getUILayout(style.layout);
    if (!layout) return;
    auto screen = screens->all[&style] = make();
    screen->attach(style, layout);
}

void ScreenKeeper::forget(const ScreenStyle& style) { screens->all.erase(&style); }

void Screen::open(const ScreenStyle& style, Layer* parent) {
    auto self = shared_from_this();
    Layer* layer = parent;
    if (!layer) {
        layer = style.dim ? Layer::createColor({0, 0, 0, style.dim}) : Layer::create();
        MainMenuLayer::getMainMenuLayer()->addChild(layer, style.zOrder, style.tag);
    }
    begin(style, layer);
    layout_ = RIDUD::UIManager::sharedManager()->createUILayoutFromFile(std::string("UIplist/") + style.file + ".plist",
                                                                        layer, style.layout, true);
    if (!layout_) {
        Log::error(std::string(style.file) + " has no layout file, the screen stays closed");
        return close(kByHost);
    }
    watchForClosing();
    if (style.onStack) PushOneLayer(layer);
    if (style.hidesChat) SetChatBar(false, -1);
    init();
}

void Screen::attach(const ScreenStyle& style, Layout* layout) {
    Layer* guard = Layer::create();  // goes with the layout, and tells
    layout->getCurrentNode()->addChild(guard);
    layout_ = layout;
    begin(style, guard);
    init();
}

void Screen::begin(const ScreenStyle& style, Layer* layer) {
    style_ = &style;
    layer_ = layer;
    layer->addDestructorHandler([screen = weak_from_this()] {
        if (auto self = screen.lock()) self->ended();
    });
}

void Screen::init() {
    try {
        InitLayer();
    } catch (...) {
        close(kByHost);  // no half-built screen stays open
        throw;
    }
}

void Screen::watchForClosing() {
    if (style_->closesOn == ClosesOn::nothing) return;
    if (!style_->watchesForTheRun)
        return observe(lifetime_, whileOpen([this](int event) { return closeOnEvent(event); }));
    if (!screens->watched.insert(style_).second) return;
    NotificationCenter::defaultCenter()->registerScriptObserver([style = style_](int event) {
        auto open = ScreenKeeper::find(*style);
        return open ? open->closeOnEvent(event) : 0;
    });
}

// ---- closing

int Screen::closeOnEvent(int event) {
    const ClosesOn closesOn = style_->closesOn;
    const bool asked =
        event == GM_LUA_LAYER_CLOSE && closesOn != ClosesOn::disconnect && layer() != G_CurLayerInstance();
    const bool lost = event == GM_NETWORK_DISCONNCT && closesOn != ClosesOn::layerClose;
    if (!asked && !lost) return 0;
    close(kByEvent);
    return 1;
}

void Screen::close(CloseWay way) {
    auto self = shared_from_this();
    Layer* layer = this->layer();
    if (!layer || closing_) return;
    closing_ = true;
    if (style_->onStack) RemoveOneLayer(layer);
    if (style_->showsChatAfter & way) SetChatBar(true, -1);
    layer->removeFromParent();
    TextureCache::removeUnusedTextures();
}

// The layer is gone, by whatever road. When the host removed it, this is the first that the screen hears of it.
void Screen::ended() {
    auto self = shared_from_this();
    layer_ = nullptr;
    if (!closing_ && style_->showsChatAfter & kByHost) SetChatBar(true, -1);
    if (ScreenKeeper::find(*style_) == self) ScreenKeeper::forget(*style_);
    lifetime_.end();
    if (Layout* own = layout(); own && *style_->file) own->getCurrentNode()->removeFromParent();
}

void Screen::reportMissing(const std::string& name) const {
    if (style_) Log::error(std::string(style_->layout) + " has no fitting control " + name);
}

// ---- what ends with a screen or a module

void onMessage(Lifetime& module, const std::string& name, MessageFunction handler) {
    addMsgCallBack(name, handler);
    module.atEnd([name, handler] { removeMsgCallBack(name, handler); });
}

void onEvent(Lifetime& module, int event, std::function<void()> handler) {
    observe(module, [event, handler = std::move(handler)](int happened) {
        if (happened == event) handler();
        return 0;
    });
}

Handle every(Lifetime& module, float seconds, std::function<void()> handler) {
    Handle timer = Scheduler::schedule([handler = std::move(handler)](float) { handler(); }, seconds);
    module.atEnd([timer] { Scheduler::unschedule(timer); });
    return timer;
}

void Screen::onEvent(int event, std::function<void()> handler) {
    ::onEvent(lifetime_, event, whileOpen(std::move(handler)));
}

void Screen::onAnyEvent(std::function<void(int)> handler) {
    observe(lifetime_, [run = whileOpen(std::move(handler))](int event) {
        run(event);
        return 0;
    });
}

Handle Screen::every(float seconds, std::function<void()> handler) {
    return ::every(lifetime_, seconds, whileOpen(std::move(handler)));
}

Handle Screen::after(float seconds, std::function<void()> handler) {
    Handle timer = Scheduler::scheduleOnce(whileOpen(std::move(handler)), seconds);
    atEnd([timer] { Scheduler::unschedule(timer); });
    return timer;
}

void Screen::countdown(int timerId, int64_t endTime, std::function<void(int)> handler) {
    Handle timer = TimeManager::Get()->registerLuaTimer(whileOpen(std::move(handler)), timerId, endTime);
    atEnd([timer, timerId] { TimeManager::Get()->unregisterLuaTimer(timer, timerId); });
}
