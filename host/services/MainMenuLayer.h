// The parent of every screen, each under its tag.
#pragma once
#include <array>

#include "host/engine/Node.h"

class MainMenuLayer : public Layer {
public:
    static MainMenuLayer* getMainMenuLayer();       // null before the main scene exists: nothing opens then
    Layer* findUILayerByTag(int tag) const;         // null when there is none; never creates
    Layer* showUILayerByTag(int tag, bool create);  // shows the screen, creating it first through getLuaLayerByTag
    Layer* getUILayerByTag(int tag, bool create);   // the same without showing a hidden one
    void hideUILayerByTag(int tag);                 // makes it invisible; harmless without such a screen
    void setChatToolbar(bool chat, bool func, bool extra, int order);  // order -1 normally, 10 in rooms and their halls
    static std::string GetNumByFormat(double number);                  // display text of an amount: with commas
    void doBindAccount(
        int kind,
        const std::string& account);  // kind 1 switch, 4 guest login, else bind; answered through showOrHideTips
    void showMagicShop();             // host's mystery shop

    struct ChatToolbar {
        bool chat = true, func = true, extra = true;
        int order = -1;
        friend bool operator==(const ChatToolbar&, const ChatToolbar&) = default;
    };
    ChatToolbar chatToolbar() const { return chatToolbar_; }
    static MainMenuLayer* enterMainScene();  // builds the town with the HUD and the chat toolbar

private:
    MainMenuLayer() = default;
    Layer* makeHostScreen(int tag);
    ChatToolbar chatToolbar_;
};

// What showUILayerByTag gives for the tag CityListLayer.
class CityListLayer : public Layer {
public:
    static CityListLayer* create();
    void openCityList();
};

void CreateSliderCtrl(Node* node, int number, float width,
                      float height);  // host's slider 1 or 2 on the settings screen
