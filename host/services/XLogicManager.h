// The flow of the game: login scene, town, battle.
#pragma once

class XLogicManager {
public:
    static XLogicManager* sharedManager();
    static constexpr int E_SELECT_ZONE = 500;         // tag of the login scene's select-zone node
    bool getAutoLogin() const { return autoLogin_; }  // true: the login scene logs in at once with the last account
    void fromGameBackToLogin();                       // leaves the game for the login scene
    void notifyShowNextAppearUI();                    // an automatic screen closed; answered with EnterFristAppearUI
    void qorPromotion();                              // host's promotion screen
    bool getIsBattleFinish() const { return battleFinished_; }  // true: the battle HUD's ticks do nothing
    void setIsBattleFinish(bool finished) { battleFinished_ = finished; }

    void setAutoLogin(bool automatic) { autoLogin_ = automatic; }
    bool takeNextAppearUI();  // whether an automatic screen closed since the last question

private:
    bool autoLogin_ = false, battleFinished_ = false, nextAppear_ = false;
};
