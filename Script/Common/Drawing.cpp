/*
 * Fetches frames from the host's sheets and places, scales and animates nodes for the screens.
 * Frame lookups go through AspriteManager, and frameOf adds a log entry for a miss. Functions that
 * centre something share centreOf, which works in the node's own coordinates, and
 * playUpgradeEffect relies on putAtCentre to replace an effect that is still there.
 */
#include "Script/Common/Drawing.h"

#include "Script/Common/Numbers.h"
#include "Script/Common/letterCase.h"
#include "Script/CommonDefine.h"
#include "host/engine/Action.h"
#include "host/engine/AspriteManager.h"
#include "host/services/GameAudioManager.h"
#include "host/services/ParticleManager.h"
#include "host/services/SpriteFactory.h"
#include "host/ui/Layout.h"
#include "runtime/Log.h"

Sprite* frameIfAny(const char* sheet, const std::string& frame) {
    return AspriteManager::getInstance()->getOneFrame(sheet, frame);
}

Sprite* frameOf(const char* sheet, const std::string& frame) {
    Sprite* sprite = frameIfAny(sheet, frame);
    if (!sprite) Log::error(std::string(sheet) + " has no frame " + frame);
    return sprite;
}

Size frameSize(const char* sheet, const std::string& frame) {
    return AspriteManager::getInstance()->getOneFrameAndPosition(sheet, frame).size;
}

Point framePosition(const char* sheet, const std::string& frame) {
    return AspriteManager::getInstance()->getOneFrameAndPosition(sheet, frame).position;
}

std::string systemIconFrame(std::string_view word) {
    // "icon_coin" becomes "map_ui_system_icon_FRAME_ICON_COIN".
    return "map_ui_system_icon_FRAME_" + upperCase(std::string(word));
}

Sprite* stretchedBackground(Size size) { return Sprite::createNineSlice("UI/scale9Background.9.png", size); }

Sprite* scaled(Sprite* sprite, float scale) {
    if (sprite) sprite->setScale(scale, scale);
    return sprite;
}

void showPictureFile(Picture& picture, const std::string& path) {
    if (Sprite* sprite = Sprite::createFromFile(path)) picture.setSprite(sprite);
}

void showFigure(Node& stage, int figureId) {
    SpriteFactory::sharedFactory()->ShowElfOnLayerAtPoint(&stage, figureId, centreOf(stage));
}

RIDUD::UILabelTTF& addCornerText(Node* icon, std::string text, int fontSize) {
    auto* label = RIDUD::UILabelTTF::create(std::move(text), KJLinXin, fontSize);
    if (!icon) return *label;
    // The label's lower right corner lies on the icon's, so a longer text grows to the left.
    label->setAnchor({1, 0});
    label->setPosition({icon->getContentSize().width, 0});
    icon->addChild(label);
    return *label;
}

float uiScale() { return RIDUD::UIManager::sharedManager()->getScaleFactor(); }

Point centreOf(const Node& node) { return {node.getContentSize().width / 2, node.getContentSize().height / 2}; }

void putAtCentre(Node& node, Node* child, int z, int tag) {
    // The old child goes before the null check, so a null child clears the place.
    node.removeChildByTag(tag);
    if (!child) return;
    child->setPosition(centreOf(node));
    node.addChild(child, z, tag);
}

void keepOutOfSight(Node& node, Node* child) {
    // A hidden parent does the hiding, so setVisible(true) on the child itself changes nothing on
    // the screen.
    Node* hidden = Node::create();
    hidden->setVisible(false);
    hidden->addChild(child);
    node.addChild(hidden);
}

void showBar(Node& bar, double value, double total) {
    const float full = bar.getScaleY();  // its height keeps the scale that the layout gave it
    // Scaling works from the anchor, so the anchor has to be at the left edge. The position moves
    // by the same distance to keep the bar in place: with anchor 0.5, width 200 and scale 1 it
    // goes 100 to the left. Later calls find the anchor at 0 and skip this.
    if (const Point anchor = bar.getAnchor(); anchor.x != 0) {
        bar.setPosition({bar.getPosition().x - anchor.x * bar.getContentSize().width * full, bar.getPosition().y});
        bar.setAnchor({0, anchor.y});
    }
    // A share of 0.25 on a bar whose height has scale 0.8 gives a horizontal scale of 0.2.
    bar.setScale(static_cast<float>(share(value, total)) * full, full);
}

void playSound(int soundId) { GameAudioManager::sharedManager()->playEffect(soundId); }

Node* createEffect(int effectId, bool loop) {
    return ParticleManager::Get()->createEffectSpriteAndPlay(effectId, "", 100000, 1, loop);
}

void pulse(Node& node, float scale) {
    const auto step = [](float to) { return scaleTo(0.1f, to, to); };
    // The four steps of 0.1 seconds go to absolute scales, so a node that rests at 0.5 must pass
    // 0.5, or it would end at 1.
    node.runAction(sequence({step(2 * scale), step(scale), step(2 * scale), step(scale)}));
}

void playUpgradeEffect(Node& on, int z, int tag) {
    putAtCentre(on, ParticleManagerX::sharedManager()->getParticles_uieffect("particle_effect_upgradesuccess"), z, tag);
}
