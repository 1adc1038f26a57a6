// What a player sees: the running scene as a tree, each control with the path by which it is reached.
#pragma once
#include <string>
#include <vector>

#include "host/ui/Control.h"

// A node that is to be seen. Controls, table views and their cells have a path.
struct Seen {
    Node* node;
    int depth;            // in the tree that `show` prints
    std::string layout;   // that it stands in
    std::string name;     // its own, or its holder's with a number: friendList[2]
    std::string path;     // the name, in a row after that of the row: friendList[2]/giftBtn
    Node* row = nullptr;  // the innermost row of a list or cell of a table that it is, or stands in

    Control* control() const { return dynamic_cast<Control*>(node->getCompanion()); }
    std::string describe() const;  // without its name and its colour; "" for a node that tells the player nothing
    bool isOutOfView() const;      // its row is scrolled away
};

std::vector<Seen> seenNodes();  // in drawing order, each followed by what it holds
bool isSeen(const std::string& path);
Seen findSeen(const std::string& path);  // throws ClientError when there is none

std::string describeScreens();                              // as a tree of lines
std::string describeControl(const std::string& path);       // its branch of that tree
std::vector<std::string> textsIn(const std::string& path);  // of all labels and buttons in that branch
Color3 colorOfLabel(const std::string& path);
