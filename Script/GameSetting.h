// The settings screen.
#pragma once

class Layer;

Layer* openGameSetting();
