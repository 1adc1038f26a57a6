// The chat toolbar of the main screen: one call for every screen that opens or closes.
#pragma once

class Layer;

void SetChatBar(bool isExtraVisible, int order);  // (false, -1) when a screen opens, (true, -1) when it closes
void SetChatToolLayer(bool isChatVisible, bool isFuncVisible, bool isExtraVisible, int order);
void InitMoneyConfigLayer(Layer* layer);  // when a full-screen screen opens
