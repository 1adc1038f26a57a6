// The base of every screen. A screen object lives exactly as long as the screen is open: it ends with its layer,
// whoever removes that, and its message handlers, observers, timers and layout end with it. No screen frees anything by
// hand.
//
// A screen may close itself from any of its handlers; the object stays valid until the handler returns. State that
// outlives the screen stands apart, in a RunState.
#pragma once
#include <functional>
#include <memory>
#include <set>
#include <string>

#include "Script/CommonDefine.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "host/services/NotificationCenter.h"
#include "host/ui/Layout.h"
#include "host/ui/ScrollList.h"
#include "host/ui/Widgets.h"
#include "runtime/bridge/Lifetime.h"

// Ways in which a screen closes; several can be named together.
enum CloseWay : int {
    kByPlayer = 1,  // the screen closed itself: its buttons, an accepted reply
    kByEvent = 2,   // GM_LUA_LAYER_CLOSE or GM_NETWORK_DISCONNCT
    kByHost = 4,    // the host removed its layer
};

// Which host events close the screen.
enum class ClosesOn { nothing, layerClose, disconnect, layerCloseAndDisconnect };

// How a screen differs from others.
struct ScreenStyle {
    int tag = 0;              // under the main-menu layer
    const char* file = "";    // the layout file: "UIplist/" + file + ".plist"
    const char* layout = "";  // the name under which the layout is found
    int zOrder = 0;
    int dim = 0;             // opacity, up to 255, of the black that it lays over what is behind it
    bool onStack = false;    // enters the host's screen stack
    bool hidesChat = false;  // takes the extra part of the chat toolbar away while it is open
    int showsChatAfter = 0;  // after which ways of closing that part comes back
    ClosesOn closesOn = ClosesOn::layerClose;
    bool watchesForTheRun = false;  // its close observer stays registered after the screen has closed
};

class Screen : public std::enable_shared_from_this<Screen> {
public:
    virtual ~Screen() = default;
    Screen(const Screen&) = delete;
    Screen& operator=(const Screen&) = delete;

    Layer* layer() const { return layer_.get(); }     // null once the screen has closed
    Layout* layout() const { return layout_.get(); }  // null once the layout has gone
    void destroy() { close(kByPlayer); }              // harmless when the screen has closed

protected:
    Screen() = default;
    virtual void InitLayer() = 0;  // binds the controls and sends the opening request

    // Controls by name. One that the layout lacks is reported in the log; an inert one stands in for it.
    template <class T>
    T& control(const std::string& name);
    Button& button(const std::string& name) { return control<Button>(name); }
    Label& label(const std::string& name) { return control<Label>(name); }
    Picture& picture(const std::string& name) { return control<Picture>(name); }
    EditBox& editBox(const std::string& name) { return control<EditBox>(name); }
    Container& container(const std::string& name) { return control<Container>(name); }
    UIScrollList& list(const std::string& name) { return control<UIScrollList>(name); }
    ScrollPage& page(const std::string& name) { return control<ScrollPage>(name); }

    // All of these end with the screen.
    template <class Handler>
    void onTap(Button& target, Handler handler);  // gets the MenuItem that was tapped if it asks for it
    template <class Handler>
    void onTap(const std::string& name, Handler handler) {
        onTap(button(name), std::move(handler));
    }
    template <class Handler>
    void onMessage(const std::string& name, Handler handler);  // only an answer `true` keeps it from later handlers
    void onEvent(int event, std::function<void()> handler);
    void onAnyEvent(std::function<void(int event)> handler);
    Handle every(float seconds, std::function<void()> handler);  // Scheduler::unschedule stops it earlier
    Handle after(float seconds, std::function<void()> handler);
    void countdown(int timerId, int64_t endTime, std::function<void(int remaining)> handler);
    void atEnd(std::function<void()> undo) { lifetime_.atEnd(std::move(undo)); }  // for what none of the above covers

    // The handler, made to run only while the screen is open and to keep the object until it returns.
    template <class Handler>
    auto whileOpen(Handler handler);

private:
    friend class ScreenKeeper;
    void open(const ScreenStyle& style, Layer* parent);
    void attach(const ScreenStyle& style, Layout* layout);
    void begin(const ScreenStyle& style, Layer* layer);
    void watchForClosing();
    void init();
    void close(CloseWay way);
    void ended();
    int closeOnEvent(int event);
    void reportMissing(const std::string& name) const;

    const ScreenStyle* style_ = nullptr;
    Weak<Layer> layer_;
    Weak<Layout> layout_;
    Lifetime lifetime_;
    bool closing_ = false;  // the screen knows already that it closes
};

// Keeps the open screens; what the functions below are made of.
class ScreenKeeper {
public:
    using Make = std::shared_ptr<Screen> (*)();
    static bool enter(const ScreenStyle& style, Make make);
    static std::set<int> tags();                        // of all screens that openScreen opens somewhere
    static std::shared_ptr<Screen> openByTag(int tag);  // without the feature that leads to it; null for other tags
    static std::shared_ptr<Screen> find(const ScreenStyle& style);
    static std::shared_ptr<Screen> open(const ScreenStyle& style, Layer* parent, Make make);
    static void attach(const ScreenStyle& style, Make make);
    static void forget(const ScreenStyle& style);
};

template <class T>
std::shared_ptr<Screen> makeScreen() {
    return std::make_shared<T>();
}

// Each screen that is opened somewhere enters itself before main() starts.
template <class T>
inline const bool isEntered = ScreenKeeper::enter(T::style, makeScreen<T>);

// Opens the screen, or gives the one that is open. Null without a main-menu layer (unless a parent is given, into which
// the screen then builds its layout) or when the layout doesn't load.
template <class T>
std::shared_ptr<T> openScreen(Layer* parent = nullptr) {
    (void)isEntered<T>;
    return std::static_pointer_cast<T>(ScreenKeeper::open(T::style, parent, makeScreen<T>));
}

// The same for whoever only wants to know its layer.
template <class T>
Layer* openScreenLayer() {
    auto screen = openScreen<T>();
    return screen ? screen->layer() : nullptr;
}

template <class T>
std::shared_ptr<T> findScreen() {  // null while it is closed
    return std::static_pointer_cast<T>(ScreenKeeper::find(T::style));
}

// For a layout that is there already: one that the host builds, or a panel inside another screen. Starts a fresh object
// on it, which ends with the layout and needs no more of its style than the layout's name.
template <class T>
void attachToLayout() {
    ScreenKeeper::attach(T::style, makeScreen<T>);
}

// ---- for handlers that belong to a module and last until it is loaded again

void onMessage(Lifetime& module, const std::string& name, MessageFunction handler);
void onEvent(Lifetime& module, int event, std::function<void()> handler);
Handle every(Lifetime& module, float seconds, std::function<void()> handler);

// ---- templates

template <class T>
T& Screen::control(const std::string& name) {
    if (Layout* from = layout())
        if (T* found = from->FindChildObjectByName<T>(name)) return *found;
    reportMissing(name);
    T* inert = new T;
    inert->setVisible(false);
    if (Layer* holder = layer()) holder->addChild(inert->getCurrentNode());
    return *inert;
}

template <class Handler>
auto Screen::whileOpen(Handler handler) {
    // Shared: the host calls copies, and what a handler counts must last from call to call.
    return [screen = weak_from_this(),
            handler = std::make_shared<Handler>(std::move(handler))]<class... Arguments>(Arguments&&... arguments) {
        using Result = std::invoke_result_t<Handler&, Arguments...>;
        auto self = screen.lock();
        if (!self || !self->layer()) return Result();
        return (*handler)(std::forward<Arguments>(arguments)...);
    };
}

template <class Handler>
void Screen::onTap(Button& target, Handler handler) {
    if constexpr (std::is_invocable_v<Handler&, MenuItem*>)
        target.getMenuItem()->setTapHandler(whileOpen(std::move(handler)));
    else
        target.getMenuItem()->setTapHandler([run = whileOpen(std::move(handler))](MenuItem*) { run(); });
}

template <class Handler>
void Screen::onMessage(const std::string& name, Handler handler) {
    ::onMessage(lifetime_, name, whileOpen(std::move(handler)));
}
