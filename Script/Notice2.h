// The announcement board.
#pragma once

class Layer;

Layer* openNotice2();
bool isNotice2Loaded();  // from its opening until its layer is gone
