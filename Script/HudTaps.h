// What a tap on a button of the HUD does. The host's own layouts call these by name.
#pragma once
#include <functional>
#include <span>

struct HudTap {
    using Step = std::function<void()>;

    const char* name;  // by which the host's layouts call it
    Step first, then;
    const char* button = nullptr;  // of the HUD, when it is bound to one
    void operator()() const { first(), then(); }
};

std::span<const HudTap> hudTaps();
