// An announcement for the marquee: coloured runs of text in one line.
#pragma once
#include <string>
#include <vector>

#include "host/engine/Node.h"

class Message;

struct MarqueeMessage {
    struct Run {
        Color3 color;
        std::string text;
    };
    int priority = 0;  // larger goes first
    std::vector<Run> text;

    static MarqueeMessage announcement(const Message& marquee);       // CSMarqueeRsp: fills one of our templates
    static MarqueeMessage advertisement(const Message& advertising);  // CSMaAdvertisingRsp: brings its own text

    Node* createNode() const;  // what the player sees
};
