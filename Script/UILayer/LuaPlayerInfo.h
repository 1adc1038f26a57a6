// One fighter in battle, and the bars that show how he stands.
#pragma once
#include <string>

#include "host/engine/Node.h"
#include "host/services/UserInfo.h"

// Bars are nodes of the battle layout. Without one a value is only kept.
struct LuaPlayerInfo {
    struct RageGauge {  // belongs to an elf and shows while that one fights
        int points = 0, total = 1000;
        Weak<Node> bar, back;
        void setBars(Node* bar, Node* back);
    };

    PlayerId id;
    std::string name;
    int type = 0;  // class; 0 when unknown
    int currentHp = 0, totalHp = 0;
    Weak<Node> hpBar;
    RageGauge rage, secRage;

    explicit LuaPlayerInfo(const OtherPlayer& player);
    void setHpBar(Node* bar);

    // Take the new value and move the bar there: hit points glide, gauges jump.
    void playHpAni(int hp);
    void playRageAni(int points);
    void playSecRageAni(int points);
};
