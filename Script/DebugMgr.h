// Commands that testers type into the chat. Off unless the build has DEBUG_COMMANDS.
#pragma once
#include <string>

class DebugMgr {
public:
    static bool ExecDebugCmd(const std::string& text);  // false while the switch is off: the text is no command then
    static void DoString(const std::string& text);
    static void ReloadFile(const std::string& module);  // runs a loaded module again
    static void setEnabled(bool enabled);
};
