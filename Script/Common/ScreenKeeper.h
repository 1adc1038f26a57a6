// Knows every screen class and keeps the open screens. Features use it through the functions of Screen.h.
#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "Script/Common/ScreenStyle.h"

class Layer;
class Screen;

class ScreenKeeper {
public:
    template <class T, class... Arguments>
    static std::shared_ptr<T> open(Layer* parent, Arguments&&... arguments) {
        (void)isEntered<T>;
        return std::static_pointer_cast<T>(
            start(T::style, parent, [&] { return std::make_shared<T>(std::forward<Arguments>(arguments)...); }));
    }
    template <class T, class... Arguments>
    static std::shared_ptr<T> attach(Arguments&&... arguments) {
        (void)isEntered<T>;
        return std::static_pointer_cast<T>(
            startOnLayout(T::style, [&] { return std::make_shared<T>(std::forward<Arguments>(arguments)...); }));
    }
    static std::shared_ptr<Screen> find(const ScreenStyle& style);

    // For the console and the tests.
    static std::vector<std::string> names();  // of all classes that are opened or attached somewhere, in order
    static std::shared_ptr<Screen> find(std::string_view name);
    static std::shared_ptr<Screen> openByTag(
        int tag);  // without the feature that leads to it, if it needs no arguments

private:
    friend class Screen;
    using Make = std::function<std::shared_ptr<Screen>()>;
    static bool enter(const std::type_info& type, const ScreenStyle& style, Make make);
    static std::shared_ptr<Screen> start(const ScreenStyle& style, Layer* parent, const Make& make);
    static std::shared_ptr<Screen> startOnLayout(const ScreenStyle& style, const Make& make);
    static void forget(const Screen& screen);

    template <class T>
    static Make plainMaker() {
        if constexpr (std::is_default_constructible_v<T>)
            return [] { return std::make_shared<T>(); };
        else
            return nullptr;
    }
    // Each screen that is opened somewhere enters itself before main() starts.
    template <class T>
    static inline const bool isEntered = enter(typeid(T), T::style, plainMaker<T>());
};
