#include "host/services/SpriteFactory.h"

#include "host/services/MainMenuLayer.h"
#include "runtime/Log.h"

SpriteFactory* SpriteFactory::sharedFactory() {
    static SpriteFactory factory;
    return &factory;
}

Node* SpriteFactory::GetMainMenuLayerNode() const { return MainMenuLayer::getMainMenuLayer(); }
void SpriteFactory::ShowElfPanelWithBackPackLayer() const { hostLog("ShowElfPanelWithBackPackLayer"); }
