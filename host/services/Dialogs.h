// Dialogs of the host. One closes itself first and runs the chosen function then, so that it can open the next.
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "host/engine/Basics.h"
#include "host/services/Constants.h"

class MessageBox {
public:
    static void Show(const std::string& text, std::function<void()> yes = nullptr, std::function<void()> no = nullptr,
                     int style = MB_OK, Color3 color = {255, 255, 255}, int fontSize = 26);
    // Relabels the buttons of the box just shown.
    static void AdjustStyle(const std::string& yesText, const std::string& noText);
};

// Price confirmation.
class DiamondWarningLayer {
public:
    static void Show(const std::string& text, double diamonds, std::function<void()> confirm,
                     std::function<void()> cancel, Color3 color, const std::string& hint1, const std::string& hint2);
    static void SetTipContentColor(const std::string& text, Color3 color);  // tip line of the open dialog
};

class PopupRewardLayer {
public:
    // Takes localisation keys.
    static void ShowByIconName(const std::string& textKey, const std::string& iconFrame, const std::string& buttonKey,
                               bool a, bool b, std::function<void()> onButton, void* c, int d);
};

// ---- only in the stand-in

// What the player sees of them.
struct Dialog {
    struct Choice {
        std::string name, text;  // the name by which it is tapped: yes, no, close
        std::function<void()> run;
    };
    std::string text, tip;
    Color3 tipColor;
    std::vector<Choice> choices;

    static const std::vector<Dialog>& open();           // the last lies in front
    static bool choose(const std::string& choiceName);  // of the dialog in front; false without such a button
    static void closeAll();                             // with the scene that they belong to; nothing is chosen
};
