// The flow of the game: login scene, town, battle.
#pragma once

class XLogicManager {
public:
    static XLogicManager* sharedManager();
    static constexpr int E_SELECT_ZONE = 500;         // tag of the login scene's select-zone node
    static constexpr int E_FRONT_COVER = 1;           // tag of the picture on that node
    bool getAutoLogin() const { return autoLogin_; }  // true: the login scene logs in at once with the last account
    void fromGameBackToLogin();                       // leaves the game for the login scene
    void notifyShowNextAppearUI();                    // an automatic screen closed; answered with EnterFristAppearUI
    void qorPromotion();                              // host's promotion screen
    void LeaveBattle();                               // back to town; the battle's screens go with the next frame
    void reqPlayerAttributes(int attributeKey);       // asks the server; the value later stands in the hero's record
    void setHasStarReward(bool waiting);              // a star chest waits
    bool getIsBattleFinish() const { return battleFinished_; }  // true: the battle HUD's ticks do nothing
    void setIsBattleFinish(bool finished) { battleFinished_ = finished; }

    // ---- only in the stand-in

    static void enterLoginScene();  // builds the scene in which the logic shows its login screens
    void setAutoLogin(bool automatic) { autoLogin_ = automatic; }
    bool takeBackToLogin();   // whether the player left the game since the last question
    bool takeNextAppearUI();  // whether an automatic screen closed since the last question

private:
    bool autoLogin_ = false, battleFinished_ = false, nextAppear_ = false, backToLogin_ = false;
};
