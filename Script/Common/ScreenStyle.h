// How a screen differs from others, as data.
#pragma once

// Ways in which a screen closes; several can be named together.
enum CloseWay : int {
    kByPlayer = 1,      // the screen closed itself: its buttons, an accepted reply
    kByBroadcast = 2,   // GM_LUA_LAYER_CLOSE
    kByDisconnect = 4,  // GM_NETWORK_DISCONNCT
    kByHost = 8,        // its layer or its layout was removed
};
inline constexpr int kByEvent = kByBroadcast | kByDisconnect;
inline constexpr int kByAnyWay = kByPlayer | kByEvent | kByHost;

// Which host events close the screen.
enum class ClosesOn { nothing, layerClose, disconnect, layerCloseAndDisconnect };

struct ScreenStyle {
    int tag = 0;              // under the main-menu layer
    const char* file = "";    // the layout file: "UIplist/" + file + ".plist"; without one the layer starts empty
    const char* layout = "";  // the name under which the layout is found
    int zOrder = 0;
    int dim = 0;             // opacity, up to 255, of the black that it lays over what is behind it
    bool onStack = false;    // enters the host's screen stack
    bool hidesChat = false;  // takes the extra part of the chat toolbar away while it is open
    int showsChatAfter = 0;  // after which ways of closing that part comes back
    ClosesOn closesOn = ClosesOn::layerClose;
    bool closesWhenCurrent = false;  // the close broadcast doesn't spare it when it is the current screen
    bool watchesForTheRun = false;   // its close observer stays registered after the screen has closed
};
