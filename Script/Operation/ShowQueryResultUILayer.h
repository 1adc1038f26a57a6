// A pop-up over the activity centre: how much the player has spent towards the activities of a group.
#pragma once

void openShowQueryResultUILayer(int group);
void closeShowQueryResultUILayer();
