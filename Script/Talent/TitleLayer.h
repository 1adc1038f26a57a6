// The screen on which titles are learned and worn. It opens by its tag.
#pragma once

void RefreshTitleLayerStatus();  // the server has told of the titles; nothing happens while the screen is closed
