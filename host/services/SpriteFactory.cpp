/*
 * Draws figures onto any node, opens the training panel and sends the training requests. It keeps
 * no list of what it drew, so removal works from the node's children alone. Attaching an elf to a
 * hero, or taking it off, only leaves a log line.
 */
#include "host/services/SpriteFactory.h"

#include "host/services/MainMenuLayer.h"
#include "host/services/Transport.h"
#include "host/services/UserInfo.h"
#include "host/ui/Control.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"

namespace {
// Adds nothing to Picture but its type, by which RemoveElfFromParent tells figures from a node's
// other children.
class FigurePicture : public Picture {};

// It goes when the main-menu layer hears that the panel has closed.
Layer* trainingLayer(MainMenuLayer& menu) {
    // The logic's own table supplies the tag, so both sides find the same layer; 0 is used when it
    // yields no number.
    const int tag = bridge::global("UITagTable")["SpriteElfStrengthenPanel"]["tag"].as<int>().value_or(0);
    // A layer that is still there is reused, so opening the panel again adds no second one under
    // the tag.
    if (!menu.findUILayerByTag(tag)) menu.addChild(Layer::create(), 0, tag);
    return menu.findUILayerByTag(tag);
}
}  // namespace

SpriteFactory* SpriteFactory::sharedFactory() {
    static SpriteFactory factory;
    return &factory;
}

Node* SpriteFactory::GetMainMenuLayerNode() const { return MainMenuLayer::getMainMenuLayer(); }
void SpriteFactory::ResetValue() const { logCall("SpriteFactory ResetValue"); }

void SpriteFactory::ShowElfOnLayerAtPoint(Node* node, int figureId, Point at) const {
    if (!node) return;
    auto* figure = new FigurePicture;
    figure->setName("figure");
    figure->setSprite(Sprite::create("figure " + std::to_string(figureId), {}));
    figure->getCurrentNode()->setPosition(at);
    // Only the picture's node joins the tree; its companion link leads back to the FigurePicture.
    node->addChild(figure->getCurrentNode());
}

void SpriteFactory::RemoveElfFromParent(Node* node) const {
    if (!node) return;
    // Walks a copy, because removeFromParent changes the node's own list of children.
    for (Node* child : std::vector(node->getChildren()))
        if (dynamic_cast<FigurePicture*>(child->getCompanion())) child->removeFromParent();
}

void SpriteFactory::AttachElfToOneHero(int elfId, const PlayerId& player, int grade) const {
    logCall("AttachElfToOneHero", elfId, player.getID(), grade);
}

void SpriteFactory::RemoveElfFromHero(const PlayerId& player) const { logCall("RemoveElfFromHero", player.getID()); }

void SpriteFactory::ShowElfPanelWithBackPackLayer() const {
    hostLog("ShowElfPanelWithBackPackLayer");
    // Before the main scene exists only the log line remains. The parent layer is found or made
    // inside guarded, together with the call that uses it.
    if (auto* menu = MainMenuLayer::getMainMenuLayer())
        guarded("GlobalCreateElfStengthenLayer",
                [&] { bridge::call("GlobalCreateElfStengthenLayer", trainingLayer(*menu)); });
}

void SpriteFactory::SendElfAwakeMessage(int type) const { askServer("CSTrainReq", {{"type", type}}); }
void SpriteFactory::SendAwakeConfigMessage() const { askServer("CSTrainDetermineReq"); }
