/*
 * Keeps a fighter's hit points and two gauges, and shows each as the horizontal scale of a bar.
 * The setters attach the bars of the layout, fix them at their left end and draw the value kept so
 * far. After that the play functions store a new value and start an action that scales the bar to
 * it. The gauges also depend on the current level, which is asked at each update whether the
 * fighter's elf in that slot is there.
 */
#include "Script/UILayer/LuaPlayerInfo.h"

#include "Script/Common/Drawing.h"
#include "host/engine/Action.h"
#include "host/services/LevelManager.h"
#include "host/ui/Layout.h"
#include "runtime/Log.h"

namespace {
// The horizontal scale for a value: 30 of 120 at a UI scale of 1.5 gives 0.375. The callers rule
// out a total of 0 first.
float lengthOf(int value, int total) { return uiScale() * static_cast<float>(value) / static_cast<float>(total); }

// Fixes a bar at its left end, where it was drawn, so that it shrinks towards it.
void anchorLeft(Node* bar) {
    // Only a bar anchored at its middle is moved, so attaching the same bar again does not shift
    // it twice.
    if (bar->getAnchor().x != 0.5f) return;
    const Point middle = bar->getPosition();
    bar->setAnchor({0, 0.5f});
    // A bar 200 wide with its middle at x 300 gets x 200 at a UI scale of 1.
    bar->setPosition({middle.x - bar->getContentSize().width * uiScale() / 2, middle.y});
}

void moveBar(const Weak<Node>& bar, float seconds, int value, int total) {
    if (bar && total != 0) bar->runAction(scaleTo(seconds, lengthOf(value, total), uiScale()));
}

bool hasFightElf(PlayerId fighter, int slot) {
    LevelLayer* level = LevelManager::sShareInstance()->getCurrentLevelLayer();
    if (!level) return false;
    Figure* figure = level->getPlayer(fighter);
    if (!figure) hostLog("hero == nil");
    return figure && figure->IsHasFightElf(slot);
}

// Without its elf a gauge keeps its old value, and catches up when the elf is there.
void playGauge(const LuaPlayerInfo& fighter, LuaPlayerInfo::RageGauge& gauge, int elfSlot, int points) {
    if (!hasFightElf(fighter.id, elfSlot)) return;
    for (const Weak<Node>& part : {gauge.bar, gauge.back})
        if (part) part->setVisible(true);
    // Comes after the bars are made visible, so that a gauge whose points did not change still
    // appears with its elf.
    if (points == gauge.points) return;
    gauge.points = points;
    hostLog(fighter.name + ": gauge " + std::to_string(elfSlot + 1) + " at " + std::to_string(points));
    moveBar(gauge.bar, 0.01f, points, gauge.total);
}
}  // namespace

LuaPlayerInfo::LuaPlayerInfo(const OtherPlayer& player)
    : id(player.uid),
      name(player.name),
      type(player.type),
      currentHp(player.currentHp),
      totalHp(player.totalHp),
      rage{.points = player.currentRagePoint, .total = player.totalRagePoint, .bar = {}, .back = {}},
      secRage{.points = player.secCurrentRagePoint, .total = player.secTotalRagePoint, .bar = {}, .back = {}} {
    hostLog(name + " fights, class " + std::to_string(type));
}

void LuaPlayerInfo::setHpBar(Node* bar) {
    hpBar = bar;
    anchorLeft(bar);
    // With a total of 0 the bar is drawn at full length, whereas a gauge in setBars is drawn
    // empty.
    bar->setScale(totalHp != 0 ? lengthOf(currentHp, totalHp) : uiScale(), uiScale());
}

void LuaPlayerInfo::RageGauge::setBars(Node* newBar, Node* newBack) {
    bar = newBar;
    back = newBack;
    for (Node* part : {newBar, newBack}) {
        anchorLeft(part);
        // Hidden until playGauge finds the elf in its slot.
        part->setVisible(false);
    }
    newBar->setScale(total != 0 ? lengthOf(points, total) : 0, uiScale());
}

void LuaPlayerInfo::playHpAni(int hp) {
    if (hp == currentHp) return;
    currentHp = hp;
    hostLog(name + ": " + std::to_string(hp) + " hit points");
    moveBar(hpBar, 0.5f, hp, totalHp);
}

void LuaPlayerInfo::playRageAni(int points) { playGauge(*this, rage, 0, points); }
void LuaPlayerInfo::playSecRageAni(int points) { playGauge(*this, secRage, 1, points); }
