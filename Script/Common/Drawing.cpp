#include "Script/Common/Drawing.h"

#include "Script/Common/Numbers.h"
#include "host/engine/AspriteManager.h"
#include "host/services/GameAudioManager.h"
#include "host/services/ParticleManager.h"
#include "host/ui/Layout.h"
#include "runtime/Log.h"

Sprite* frameOf(const char* sheet, const std::string& frame) {
    Sprite* sprite = AspriteManager::getInstance()->getOneFrame(sheet, frame);
    if (!sprite) Log::error(std::string(sheet) + " has no frame " + frame);
    return sprite;
}

float uiScale() { return RIDUD::UIManager::sharedManager()->getScaleFactor(); }

Point centreOf(const Node& node) { return {node.getContentSize().width / 2, node.getContentSize().height / 2}; }

void putAtCentre(Node& node, Node* child, int z, int tag) {
    node.removeChildByTag(tag);
    if (!child) return;
    child->setPosition(centreOf(node));
    node.addChild(child, z, tag);
}

void showBar(Node& bar, double value, double total) {
    const float full = bar.getScaleY();  // its height keeps the scale that the layout gave it
    if (const Point anchor = bar.getAnchor(); anchor.x != 0) {
        bar.setPosition({bar.getPosition().x - anchor.x * bar.getContentSize().width * full, bar.getPosition().y});
        bar.setAnchor({0, anchor.y});
    }
    bar.setScale(static_cast<float>(share(value, total)) * full, full);
}

void playSound(int soundId) { GameAudioManager::sharedManager()->playEffect(soundId); }

void playUpgradeEffect(Node& on, int z, int tag) {
    putAtCentre(on, ParticleManagerX::sharedManager()->getParticles_uieffect("particle_effect_upgradesuccess"), z, tag);
}
