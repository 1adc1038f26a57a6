// The parent of every screen, each under its tag.
#pragma once
#include <string>
#include <vector>

#include "host/engine/Node.h"

class MainMenuLayer : public Layer {
public:
    static MainMenuLayer* getMainMenuLayer();       // null before the main scene exists: nothing opens then
    Layer* findUILayerByTag(int tag) const;         // null when there is none; never creates
    Layer* showUILayerByTag(int tag, bool create);  // shows the screen, creating it first through getLuaLayerByTag
    Layer* getUILayerByTag(int tag, bool create);   // the same without showing a hidden one
    void hideUILayerByTag(int tag);                 // makes it invisible; harmless without such a screen
    void setChatToolbar(bool chat, bool func, bool extra, int order);  // order -1 normally, 10 in rooms and their halls
    static std::string GetNumByFormat(double number);   // display text of an amount: with commas, without its fraction
    static std::string GetNumByFormatK(double number);  // the same in thousands

    // Screens of the host.
    void ShowMarketLayer(bool show, int page);  // shop; pages from 0
    void ShowChargeLayer(bool show);            // recharge
    void showMagicShop();                       // mystery shop
    void ShowKingDungeonDescLayer(bool show);   // element explanation
    void ShowEscortLayer(bool show);
    void ShowHunterDungeonLayer(bool show);
    void ShowPPVELayer();                                     // co-op hall: builds "ppveUI" and runs its layout script
    void ShowPVPLayer();                                      // PvP hall: builds "pvpUI" and runs its layout script
    void ShowCDEFInstanceHelpLayer(bool show, int battleId);  // city-defence instance
    void ShowQORMCLayer();                                    // after a claimed arena reward
    void ShowSingleAwakeSkillLayer(bool show);                // false hides the awake-skill panel
    void ShowAwakeSkillLayer(bool show);                      // false hides the second awake-skill panel

    void setFairyMovedIcon(int position);                       // redraws a battle, assist or friend slot after a move
    void setFairySelectStatus(bool picking);                    // true before the host's own companion picks
    void showFairyEvolveEuipByPos(int itemPosition, Point at);  // tip of the evolution equipment worn there
    void HideFirstChargeEffect();                               // of the HUD
    void onReceivedElfStrengthLayerClosed();                    // the training panel closed
    void FaceBookShare(const std::string& inviteCode);          // starts the share dialog
    // Kind 1 switch, 4 guest login, else bind; answered through showOrHideTips.
    void doBindAccount(int kind, const std::string& account);

    // ---- only in the stand-in

    struct ChatToolbar {
        bool chat = true, func = true, extra = true;
        int order = -1;
        friend bool operator==(const ChatToolbar&, const ChatToolbar&) = default;
    };
    ChatToolbar chatToolbar() const { return chatToolbar_; }
    std::vector<Weak<Layer>> battleScreens() const;  // the open ones that go when the hero leaves the battle
    static MainMenuLayer* enterMainScene();          // builds the town with the HUD and the chat toolbar

private:
    MainMenuLayer() = default;
    Layer* makeHostScreen(int tag);
    ChatToolbar chatToolbar_;
};

// What showUILayerByTag gives for the tag CityListLayer.
class CityListLayer : public Layer {
public:
    void openCityList();

    // ---- only in the stand-in

    static CityListLayer* create() { return new CityListLayer; }
};

// The host's slider 1 or 2 on the settings screen.
void CreateSliderCtrl(Node* node, int number, float width, float height);
