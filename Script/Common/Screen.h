// The base of every screen. A screen object lives exactly as long as the screen is open: it ends with its layer or its
// layout, whoever removes that, and its message handlers, observers, timers and layouts end with it. No screen frees
// anything by hand.
//
// A screen may close itself from any of its handlers; the object stays valid until the handler returns. State that
// outlives the screen stands apart, in a RunState.
#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <utility>

#include "Script/Common/Controls.h"
#include "Script/Common/Countdown.h"
#include "Script/Common/Listening.h"
#include "Script/Common/ScreenKeeper.h"
#include "Script/Common/ScreenStyle.h"
#include "Script/Common/Texts.h"
#include "Script/CommonDefine.h"
#include "runtime/bridge/RunState.h"

class Screen : public Controls, public std::enable_shared_from_this<Screen> {
public:
    virtual ~Screen() = default;
    Screen(const Screen&) = delete;
    Screen& operator=(const Screen&) = delete;

    Layer* layer() const { return layer_.get(); }  // null once the screen has closed
    const ScreenStyle& style() const { return *style_; }
    void destroy(CloseWay way = kByPlayer);  // harmless when the screen has closed
    void closeWithClick();                   // the same, and then the sound of a close button
    void closeAndLeaveBattle();              // the same, and then the host takes the hero back to town

protected:
    Screen() = default;
    virtual void InitLayer() = 0;  // binds the controls and sends the opening request
    // Runs once, when the screen is gone with all its controls: the place to open what comes after it.
    virtual void onClosed(CloseWay) {}

    // Builds a layout on the screen's layer. A screen that has none, or one of that name, takes it as its own.
    Controls loadLayout(const std::string& file, const std::string& name, bool show = true);

    // A pop-up above that layout, which starts hidden and is only shown and hidden.
    Controls addPopUp(const std::string& file, const std::string& name);

    // All of these end with the screen.
    template <class Handler>
    void onTap(Button& target, Handler handler);  // gets the MenuItem that was tapped if it asks for it
    template <class Handler>
    void onTap(const std::string& name, Handler handler) {
        onTap(button(name), std::move(handler));
    }
    void onClick(Button& target, std::function<void()> handler);  // a tap that first plays SOUND_EFFECT_CLICK
    void onClick(const std::string& name, std::function<void()> handler) { onClick(button(name), std::move(handler)); }
    template <class Handler>
    void onMessage(const std::string& name, Handler handler);  // only an answer `true` keeps it from later handlers
    void onEvent(int event, std::function<void()> handler);
    void onAnyEvent(std::function<void(int event)> handler);
    Handle every(float seconds, std::function<void()> handler);
    Handle every(float seconds, std::function<void(float passed)> handler);
    Handle after(float seconds, std::function<void()> handler);
    static void stop(Handle& timer);                                     // earlier than that; harmless for 0
    void countdown(int timerId, int64_t endTime, Countdown::Tick tick);  // one that runs is renewed
    void countdown(int timerId, int64_t endTime, Label& timeLeft, std::function<void()> atZero = nullptr);
    void stopCountdown(int timerId) { countdowns_.erase(timerId); }
    // An answer that comes after the screen has closed does nothing.
    void ask(const std::string& question, std::function<void()> yes, const QuestionStyle& look = {});
    void askToPay(const std::string& question, double diamonds, std::function<void()> yes);
    void atEnd(std::function<void()> undo) { lifetime_.atEnd(std::move(undo)); }  // for what none of the above covers

    // The handler, made to run only while the screen is open and to keep the object until it returns. For whatever else
    // calls back: actions, lists, pages, tips.
    template <class Handler>
    auto whileOpen(Handler handler);

private:
    friend class ScreenKeeper;
    void open(const ScreenStyle& style, Layer* parent);
    void attach(const ScreenStyle& style, Layout* layout);
    void begin(const ScreenStyle& style, Layer* layer);
    void endWith(Layout& layout);
    void watchForClosing();
    void init();
    int closeOnEvent(int event);
    void leave(Layer* layer, CloseWay way);
    void ended(Layer* layer);
    void tellClosed(CloseWay way);

    const ScreenStyle* style_ = nullptr;
    Weak<Layer> layer_;
    Lifetime lifetime_;
    std::map<int, Countdown> countdowns_;
    int layoutsTaken_ = 0;  // tells the end of its layout from the end of one that it has replaced
    bool built_ = false;
    bool closing_ = false;  // the screen knows already that it closes
};

// Opens the screen with these arguments for its constructor, or gives the one that is open as it is. Null without a
// main-menu layer or when the layout doesn't load.
template <class T, class... Arguments>
std::shared_ptr<T> openScreen(Arguments&&... arguments) {
    return ScreenKeeper::open<T>(nullptr, std::forward<Arguments>(arguments)...);
}

// The same inside a layer that is given, which then is the screen's own; without one, as above.
template <class T, class... Arguments>
std::shared_ptr<T> openScreenIn(Layer* parent, Arguments&&... arguments) {
    return ScreenKeeper::open<T>(parent, std::forward<Arguments>(arguments)...);
}

// The same for whoever only wants to know its layer.
template <class T, class... Arguments>
Layer* openScreenLayer(Arguments&&... arguments) {
    auto screen = openScreen<T>(std::forward<Arguments>(arguments)...);
    return screen ? screen->layer() : nullptr;
}

// For a layout that is there already: one that the host builds, or a panel inside another screen. Starts a fresh object
// on it, which ends with the layout and needs no more of its style than the layout's name.
template <class T, class... Arguments>
std::shared_ptr<T> attachToLayout(Arguments&&... arguments) {
    return ScreenKeeper::attach<T>(std::forward<Arguments>(arguments)...);
}

template <class T>
std::shared_ptr<T> findScreen() {  // null while it is closed
    return std::static_pointer_cast<T>(ScreenKeeper::find(T::style));
}

template <class T>
void closeScreen() {  // harmless while it is closed
    if (auto screen = findScreen<T>()) screen->destroy();
}

// For a handler that stays registered after its screen has closed, so that the host goes on passing the message.
// Repeating the call adds no second handler. What comes while the screen is closed is dropped.
template <class T, void (T::*handle)(const Message&)>
void onMessageForTheRun(const std::string& name) {
    addMsgCallBack(
        name, +[](const Message& message) {
            if (const auto screen = findScreen<T>()) ((*screen).*handle)(message);
        });
}

// What a screen is told before it is opened by its tag, which carries no arguments:
//   const Route route{UITagTable::EquipUpgradeLayer, [] { openScreen<EquipUpgradeLayer>(position.take()); }};
template <class T>
class Preset {
public:
    void set(T value) { *state_ = std::move(value); }
    T* operator->() { return &*state_; }              // for a setter of one field
    T take() { return std::exchange(*state_, T{}); }  // the opening uses it up
    const T& lasting() { return *state_; }            // or leaves it for the next

private:
    RunState<T> state_;
};

template <class Handler>
auto Screen::whileOpen(Handler handler) {
    // Shared: the host calls copies, and what a handler counts must last from call to call.
    return [screen = weak_from_this(),
            handler = std::make_shared<Handler>(std::move(handler))]<class... Arguments>(Arguments&&... arguments) {
        using Result = std::invoke_result_t<Handler&, Arguments...>;
        auto self = screen.lock();
        if (!self || !self->layer()) return Result();
        const auto running = handler;  // it may end this very closure
        return (*running)(std::forward<Arguments>(arguments)...);
    };
}

template <class Handler>
void Screen::onTap(Button& target, Handler handler) {
    using Tap = std::function<void(MenuItem*)>;  // one form for all keeps the code of a hundred screens small
    if constexpr (std::is_invocable_v<Handler&, MenuItem*>)
        target.getMenuItem()->setTapHandler(whileOpen(Tap(std::move(handler))));
    else
        onTap(target, Tap([run = std::move(handler)](MenuItem*) mutable { run(); }));
}

template <class Handler>
void Screen::onMessage(const std::string& name, Handler handler) {
    using Result = std::invoke_result_t<Handler&, const Message&>;
    ::onMessage(lifetime_, name, whileOpen(std::function<Result(const Message&)>(std::move(handler))));
}
