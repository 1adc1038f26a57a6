// For tests of what leads to a screen of another feature, so that they hold before and after that feature is built.
#pragma once
#include <algorithm>

#include "Script/GameConfig/uiTagDefine.h"
#include "client/Client.h"
#include "runtime/Log.h"

// The screen is open, or the log tells that its route or its opener was called and isn't built yet.
inline bool wasAskedFor(const Client& client, const std::string& screen, const std::string& opener = "") {
    const std::string noRoute =
        "no screen opens by the tag " + std::to_string(UITagTable::find(screen).value()) + " " + screen;
    return client.isOpen(screen) || std::ranges::any_of(Log::lines(), [&](const std::string& line) {
               return line == (opener.empty() ? noRoute : "not built yet: " + opener);
           });
}
