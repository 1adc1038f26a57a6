// The screen on which the player links the game account to a platform account, or switches to another one.
#pragma once
#include <string>
#include <vector>

class Layer;

Layer* openQORChangeAccountLayer(const std::vector<std::string>& accounts);  // those to choose from
