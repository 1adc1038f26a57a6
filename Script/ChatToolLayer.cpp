#include "Script/ChatToolLayer.h"

#include "host/services/MainMenuLayer.h"

void SetChatBar(bool isExtraVisible, int order) { SetChatToolLayer(true, true, isExtraVisible, order); }

void SetChatToolLayer(bool isChatVisible, bool isFuncVisible, bool isExtraVisible, int order) {
    if (auto* menu = MainMenuLayer::getMainMenuLayer())
        menu->setChatToolbar(isChatVisible, isFuncVisible, isExtraVisible, order);
}

void InitMoneyConfigLayer(Layer*) { SetChatBar(false, -1); }
