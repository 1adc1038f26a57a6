// The screen on which the player links the game account to a platform account, or switches to another one.
#pragma once

class Layer;

Layer* openQORChangeAccountLayer();
