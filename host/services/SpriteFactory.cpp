#include "host/services/SpriteFactory.h"

#include "host/engine/Log.h"
#include "host/services/MainMenuLayer.h"

SpriteFactory* SpriteFactory::sharedFactory() {
    static SpriteFactory factory;
    return &factory;
}

Node* SpriteFactory::GetMainMenuLayerNode() const { return MainMenuLayer::getMainMenuLayer(); }
void SpriteFactory::ShowElfPanelWithBackPackLayer() const { hostLog("ShowElfPanelWithBackPackLayer"); }
