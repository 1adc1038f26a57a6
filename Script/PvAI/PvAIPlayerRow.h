// A player of the arena's list, and the row that shows one.
#pragma once
#include <string>
#include <vector>

#include "Script/Common/Row.h"
#include "host/services/UserInfo.h"
#include "runtime/protobuf/Message.h"

struct PvAIPlayer {
    enum Role { bystander, rival, topTen, self };  // rivals can be challenged, the top ten only looked at

    PlayerId id;
    int64_t rank = 0, lv = 0;
    std::string name;
    int type = 0;
    Role role = bystander;
    std::vector<int64_t> fairys;
};
PvAIPlayer readPvAIPlayer(const Message& info);

struct PvAIPlayerRow {
    Row row;
    Button* button = nullptr;  // of rivals and the top ten

    // Of the list's item, counted from the middle of the view.
    float positionY() const { return row.node()->getParent()->getPosition().y; }
    float height() const { return row.node()->getParent()->getContentSize().height; }
};
PvAIPlayerRow addPvAIPlayerRow(UIScrollList& list, const PvAIPlayer& player, const std::string& buttonName);
