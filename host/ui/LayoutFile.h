// The stand-in's layout files: a control a line.
//
//   # a comment
//   priority -135
//   button  confirmBt   320 120             "Rename"
//   button  skillBtn    500 40   80 80      "Skills"   -> onSkillUpgradeButtonClicked
//   button  matchBtn    520 480             "Match"    hidden
//   container teammate1 10 500
//     label   name1     60 500              "Name"
//   script  Script/ppveUI
//
// Kind, name, position in the layout, then as needed the size, the text, and the entry point that the host calls at a
// tap; a `hidden` control waits for someone to show it. Lines that stand deeper than a container belong to it.
// `priority` is the touch priority of the buttons below it, -128 without one: they need it to come before a layer that
// swallows touches, their own or one that they open over.
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "host/engine/Basics.h"

struct LayoutLine {
    int depth = 0;
    std::string kind, name, text, handler;
    Point position;
    Size size;  // 0 by 0: the usual size of the kind
    bool hidden = false;
};

std::optional<std::vector<LayoutLine>> readLayoutFile(const std::string& relativePath);  // none when it can't be opened
