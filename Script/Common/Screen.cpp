/*
 * Runs a screen from opening to closing. `open` makes or takes a layer and loads the layout, while
 * `attach` starts from a layout that exists; both then use `begin`, which ties the object to its
 * layer, and `init`, which lets the subclass build. Whether `destroy` or the host removes the
 * layer, its destructor handler leads to `ended`, which ends countdowns and the lifetime. Handlers
 * are wrapped in `whileOpen`, so a late call does nothing.
 */
#include "Script/Common/Screen.h"

#include <set>

#include "Script/ChatToolLayer.h"
#include "Script/Common/Drawing.h"
#include "host/engine/AspriteManager.h"
#include "host/engine/Scheduler.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/ScreenStack.h"
#include "host/services/XLogicManager.h"
#include "runtime/Log.h"

namespace {
// Styles that already have their lasting observer, so that opening such a screen again adds no
// second one.
RunState<std::set<const ScreenStyle*>> watchedForTheRun;

// A layout has no destructor handler, so an empty layer inside it tells of its end.
Layer* addGuard(Layout& layout) {
    Layer* guard = Layer::create();
    layout.getCurrentNode()->addChild(guard);
    return guard;
}
}  // namespace

void Screen::open(const ScreenStyle& style, Layer* parent) {
    Layer* layer = parent;
    if (!layer) {
        layer = style.dim ? Layer::createColor({0, 0, 0, style.dim}) : Layer::create();
        MainMenuLayer::getMainMenuLayer()->addChild(layer, style.zOrder, style.tag);
    }
    // Comes before loading, because `destroy` needs layer_ to take the layer away again when the
    // layout fails. built_ is still false then, so onClosed doesn't run.
    begin(style, layer);
    if (*style.file && !loadLayout(style.file, style.layout).layout()) return destroy(kByHost);
    watchForClosing();
    if (style.onStack) PushOneLayer(layer);
    if (style.hidesChat) SetChatBar(false, -1);
    init();
}

void Screen::attach(const ScreenStyle& style, Layout* layout) {
    setLayout(layout);
    // The screen's layer is here just the guard inside the layout, so `destroy` removes the guard
    // and not the layout.
    begin(style, addGuard(*layout));
    init();
}

void Screen::begin(const ScreenStyle& style, Layer* layer) {
    style_ = &style;
    layer_ = layer;
    // Held weakly, so that the layer's handler doesn't keep the screen alive.
    layer->addDestructorHandler([screen = weak_from_this(), layer] {
        if (auto self = screen.lock()) self->ended(layer);
    });
}

void Screen::init() {
    try {
        // Set before InitLayer, so that a screen which closes itself while building still gets its
        // onClosed. An exception resets it, and then onClosed is skipped.
        built_ = true;
        InitLayer();
    } catch (...) {
        built_ = false;
        destroy(kByHost);  // no half-built screen stays open
        throw;
    }
}

Controls Screen::loadLayout(const std::string& file, const std::string& name, bool show) {
    if (!layer()) return Controls();
    const bool isOwn = !layout() || layout()->name() == name;
    // Counted before the build, which may end the old layout of that name. Its guard remembers,
    // say, 1, finds 2 here and leaves the screen open.
    if (isOwn) ++layoutsTaken_;
    Layout* built =
        RIDUD::UIManager::sharedManager()->createUILayoutFromFile("UIplist/" + file + ".plist", layer(), name, show);
    if (!built)
        Log::error("the layout file " + file + " did not load");
    else if (isOwn)
        endWith(*built);
    return Controls(built);
}

Controls Screen::addPopUp(const std::string& file, const std::string& name) {
    constexpr int kAboveTheScreen = 100;
    // A pop-up never becomes the screen's own layout, so its end closes nothing. The screen must
    // be open when this is called.
    Layer* above = Layer::create();
    layer()->addChild(above, kAboveTheScreen);
    return Controls(
        RIDUD::UIManager::sharedManager()->createUILayoutFromFile("UIplist/" + file + ".plist", above, name, false));
}

// Another screen may take the layout's name, and with it the layout.
void Screen::endWith(Layout& layout) {
    setLayout(&layout);
    addGuard(layout)->addDestructorHandler(whileOpen([this, taken = layoutsTaken_] {
        if (taken == layoutsTaken_) destroy(kByHost);
    }));
}

void Screen::watchForClosing() {
    if (style_->closesOn == ClosesOn::nothing) return;
    if (!style_->watchesForTheRun)
        return observe(lifetime_, whileOpen([this](int event) { return closeOnEvent(event); }));
    if (!watchedForTheRun->insert(style_).second) return;
    // Outlives the single screen, so it captures the style and looks up whichever screen is open
    // when the event comes.
    NotificationCenter::defaultCenter()->registerScriptObserver([style = style_](int event) {
        auto open = ScreenKeeper::find(*style);
        return open ? open->closeOnEvent(event) : 0;
    });
}

int Screen::closeOnEvent(int event) {
    const ClosesOn closesOn = style_->closesOn;
    // The current layer stays open on a close broadcast unless its style says otherwise. A
    // disconnect pays no heed to this.
    const bool spared = layer() == G_CurLayerInstance() && !style_->closesWhenCurrent;
    if (event == GM_LUA_LAYER_CLOSE && closesOn != ClosesOn::disconnect && !spared)
        destroy(kByBroadcast);
    else if (event == GM_NETWORK_DISCONNCT && closesOn != ClosesOn::layerClose)
        destroy(kByDisconnect);
    else
        return 0;
    return 1;
}

void Screen::destroy(CloseWay way) {
    // `ended` makes the keeper forget the screen, which may drop the last other reference while
    // this method still runs.
    auto self = shared_from_this();
    Layer* layer = this->layer();
    if (!layer || closing_) return;
    // Must precede the removal: it sets closing_, by which `ended` knows that the closing began
    // here and leaves tellClosed to this method. Otherwise onClosed would run twice. closing_ also
    // makes a nested `destroy` return at once.
    leave(layer, way);
    layer->removeFromParent();
    TextureCache::removeUnusedTextures();
    tellClosed(way);
}

void Screen::closeWithClick() {
    destroy();
    playSound(SOUND_CLICK);
}

void Screen::closeAndLeaveBattle() {
    destroy();
    XLogicManager::sharedManager()->LeaveBattle();
}

// Whoever pushed the layer: the host doesn't promise to forget a dead one.
void Screen::leave(Layer* layer, CloseWay way) {
    closing_ = true;
    RemoveOneLayer(layer);
    // showsChatAfter is a mask of close ways; the chat bar comes back only for those in it.
    if (style_->showsChatAfter & way) SetChatBar(true, -1);
}

// The layer is gone, by whatever road. When the host removed it, this is the first that the screen hears of it.
void Screen::ended(Layer* layer) {
    // Cleared first, so that `whileOpen` handlers called during the clean-up do nothing.
    layer_ = nullptr;
    const bool byHost = !closing_;
    if (byHost) leave(layer, kByHost);
    ScreenKeeper::forget(*this);
    countdowns_.clear();
    lifetime_.end();
    // No `destroy` is waiting to do this when the host removed the layer.
    if (byHost) tellClosed(kByHost);
}

void Screen::tellClosed(CloseWay way) {
    if (built_) onClosed(way);
}

void Screen::onClick(Button& target, std::function<void()> handler) {
    onTap(target, [handler = std::move(handler)] {
        playSound(SOUND_EFFECT_CLICK);
        handler();
    });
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

Handle Screen::every(float seconds, std::function<void(float)> handler) {
    // Schedules directly, because the shared `every` drops the passed time that this handler
    // wants.
    Handle timer = Scheduler::schedule(whileOpen(std::move(handler)), seconds);
    atEnd([timer] { Scheduler::unschedule(timer); });
    return timer;
}

Handle Screen::after(float seconds, std::function<void()> handler) {
    Handle timer = Scheduler::scheduleOnce(whileOpen(std::move(handler)), seconds);
    atEnd([timer] { Scheduler::unschedule(timer); });
    return timer;
}

// Zeroes the caller's handle, so a second stop can't hit a timer that was already given up.
void Screen::stop(Handle& timer) { Scheduler::unschedule(std::exchange(timer, 0)); }

void Screen::countdown(int timerId, int64_t endTime, Countdown::Tick tick) {
    // try_emplace returns the countdown already stored under the id, so a repeated call restarts
    // that one and adds none.
    if (layer()) countdowns_.try_emplace(timerId, timerId).first->second.start(endTime, whileOpen(std::move(tick)));
}

void Screen::countdown(int timerId, int64_t endTime, Label& timeLeft, std::function<void()> atZero) {
    // The label may go before the countdown does; the text is then skipped, but atZero still runs.
    countdown(timerId, endTime, [shown = Weak<Label>(&timeLeft), atZero = std::move(atZero)](int remaining) {
        if (shown) shown->setString(durationText(remaining));
        if (remaining == 0 && atZero) atZero();
    });
}

void Screen::ask(const std::string& question, std::function<void()> yes, const QuestionStyle& look) {
    ::ask(question, whileOpen(std::move(yes)), look);
}

void Screen::askToPay(const std::string& question, double diamonds, std::function<void()> yes) {
    ::askToPay(question, diamonds, whileOpen(std::move(yes)));
}
