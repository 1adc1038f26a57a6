// Opens screens by tag or by name.
//
// A feature adds the row of its screen from its own file:
//   static const Route route{UITagTable::ChangeNameLayer, [] { openScreen<ChangeNameLayer>(); }};
#pragma once
#include <functional>
#include <string>

#include "Script/GameConfig/uiTagDefine.h"

class Layer;
class Node;

class Route {
public:
    Route(int tag, std::function<void()> open);  // a second one for the tag is an error at start-up
};
bool isRouted(int tag);  // whether the router opens the screen itself

// These ask the host's main-menu layer, which calls getLuaLayerByTag for a screen that it doesn't have. Null without a
// main-menu layer.
Layer* showUILayerByTag(int tag, bool create);
Layer* getUILayerByTag(int tag, bool create);
void hideUILayerByTag(int tag);

// Runs a named action, or shows the screen of that name.
Layer* showUILayerByName(const std::string& name, bool create);
bool showUILayerByHardCode(const std::string& name);  // whether the name is a named action, which then has run

void openSkillScreenOfClass();  // the hero skills: advanced classes have a screen of their own
void showSkillLayer();          // the same, and the mark of a new skill goes

// Change only whether the layer is seen; it keeps its state. False when the main-menu node has no child with the tag.
bool HideOneLayerByTag(int tag);
bool ShowOneLayerByTag(int tag);
Node* GetMainMenuLayerNode();
