#include "host/services/SpriteFactory.h"

#include "host/services/MainMenuLayer.h"
#include "host/ui/Control.h"
#include "runtime/Log.h"

namespace {
class FigurePicture : public Picture {};
}  // namespace

SpriteFactory* SpriteFactory::sharedFactory() {
    static SpriteFactory factory;
    return &factory;
}

Node* SpriteFactory::GetMainMenuLayerNode() const { return MainMenuLayer::getMainMenuLayer(); }
void SpriteFactory::ShowElfPanelWithBackPackLayer() const { hostLog("ShowElfPanelWithBackPackLayer"); }
void SpriteFactory::ResetValue() const { logCall("SpriteFactory ResetValue"); }

void SpriteFactory::ShowElfOnLayerAtPoint(Node* node, int figureId, Point at) const {
    if (!node) return;
    auto* figure = new FigurePicture;
    figure->setName("figure");
    figure->setSprite(Sprite::create("figure " + std::to_string(figureId), {}));
    figure->getCurrentNode()->setPosition(at);
    node->addChild(figure->getCurrentNode());
}

void SpriteFactory::RemoveElfFromParent(Node* node) const {
    if (!node) return;
    for (Node* child : std::vector(node->getChildren()))
        if (dynamic_cast<FigurePicture*>(child->getCompanion())) child->removeFromParent();
}
