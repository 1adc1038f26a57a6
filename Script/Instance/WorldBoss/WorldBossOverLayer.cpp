/*
 * Shows the result of the world boss, over the entrance map or over the battle. The opener stores
 * the result before it shows the tag, since the screen reads it while it is set up. The screen
 * picks its layout by whether the player is among the first three, clears away what the place had
 * on display, and fills the rows. The way back depends on the place as well.
 */
#include "Script/Instance/WorldBoss/WorldBossOverLayer.h"

#include "Script/ChatToolLayer.h"
#include "Script/Common/Kit.h"
#include "Script/Instance/BattleControls.h"
#include "Script/Instance/WorldBoss/WorldBossRemainTimeLayer.h"
#include "host/services/GameManager.h"
#include "host/services/InstanceManager.h"
#include "host/services/LevelManager.h"

namespace {
constexpr int kLeaders = 3, kLastKillRow = 4;

Preset<WorldBossResult> lastResult;  // outlives the screen

// The label names of one row, so that fill and empty can serve the numbered rows as well as the
// player's own, whose labels have no number.
struct RowLabels {
    std::string name, damage, coin, reputation;
};

// Row 2 gives name2, damage2, coinNum2 and reputationNum2.
RowLabels labelsOfRow(int64_t row) {
    return {numbered("name", row), numbered("damage", row), numbered("coinNum", row), numbered("reputationNum", row)};
}

bool isInEntranceMap() {
    return LevelManager::sShareInstance()->getCurMapId() ==
           InstanceManager::Get()->getSpecialEnteranceMapId(ENTERANCE_WORLDBOSS);
}

// For the end in battle: the battle's whole interface goes, and the joystick with it.
void OnWorldBossEndHideLayer() {
    for (int tag :
         {UITagTable::GameUILayer, UITagTable::BattleUILayer, UITagTable::ChatToolbar, UITagTable::WorldBossFailLayer,
          UITagTable::WorldBossRemainTimeLayer, UITagTable::WorldBossDamageLayer, UITagTable::WorldBossHPLayer})
        HideOneLayerByTag(tag);
    HSJoystick::Get()->setIsEnable(false);
}

// The map remains in use, so the overlay with the remaining time is not hidden but told that the
// activity has ended. The chat bar comes back in back().
void hideEntranceOverlays() {
    HideOneLayerByTag(UITagTable::WorldBossDamageLayer);
    endWorldBossRemainTime();
    SetChatBar(false, -1);
}

class WorldBossOverLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        const WorldBossResult& result = lastResult.lasting();
        // An unranked player has rank 0, which would pass the comparison alone. Rank 3 is still a
        // leader, rank 4 is not.
        const bool isLeader = result.selfRanking.isRanked() && result.selfRanking.rank <= kLeaders;
        const char* name = isLeader ? "WorldBossOverUI2" : "WorldBossOverUI";
        loadLayout(name, name);
        onTap("backBtn", [this] { back(); });

        if (isInEntranceMap())
            hideEntranceOverlays();
        else
            OnWorldBossEndHideLayer();
        stopAutoAttack();

        for (int rank = 1; rank <= kLeaders; ++rank) showLeader(rank, result);
        showLastKill(result.lastKill);
        // A leader already stands in one of the first three rows, so his row is coloured green.
        // Everyone else gets the separate row.
        if (isLeader)
            highlight(labelsOfRow(result.selfRanking.rank));
        else
            showOwnRow(result.selfRanking);
    }

    void showLeader(int rank, const WorldBossResult& result) {
        const auto leader = result.ranking.find(rank);
        // Fewer than three may have fought. A place without a player loses its texts and its
        // reward icons, but the places after it are still drawn.
        if (leader == result.ranking.end()) {
            empty(labelsOfRow(rank));
            return setVisible({numbered("iconCoin", rank), numbered("iconReputation", rank)}, false);
        }
        picture(numbered("iconNo", rank))
            .setSprite(frameOf(KICON_BIN, numbered("map_ui_system_icon_FRAME_ICON_RANK", rank)));
        fill(labelsOfRow(rank), leader->second);
    }

    // The last hit uses row 4 of the numbered labels, whatever rank its player has. Without one,
    // the heading and the icons go too, so no empty frame of a reward remains.
    void showLastKill(const WorldBossRanking& row) {
        const RowLabels labels = labelsOfRow(kLastKillRow);
        if (row.isRanked()) return fill(labels, row);
        empty(labels);
        setVisible({labels.coin, labels.reputation, "title2", "iconCoin4", "iconReputation4"}, false);
    }

    void showOwnRow(const WorldBossRanking& row) {
        const RowLabels labels{"myName", "myDamage", "myCoinNum", "myReputationNum"};
        if (row.isRanked()) return fill(labels, row);
        empty(labels);
        setVisible({"title3", "iconCoin5", "iconReputation5"}, false);
    }

    void fill(const RowLabels& labels, const WorldBossRanking& row) {
        label(labels.name).setString(row.nameText());
        label(labels.damage).setString(row.damageText());
        label(labels.coin).setString(amountText(row.coin));
        label(labels.reputation).setString(std::to_string(row.reputation));
    }

    // Clears the texts alone; the icons differ from row to row, so the callers hide those.
    void empty(const RowLabels& labels) {
        for (const std::string& name : {labels.name, labels.damage, labels.coin, labels.reputation})
            label(name).setString("");
    }

    void highlight(const RowLabels& labels) {
        label(labels.name).setColor(kGreen);
        label(labels.damage).setColor(kGreen);
    }

    // In the entrance map the screen closes itself and gives the chat bar back. In battle it tells
    // the server and the host that the player leaves.
    void back() {
        if (isInEntranceMap()) {
            destroy();
            SetChatBar(true, -1);
        } else {  // the host takes the screen away with the battle
            send_message("CSWBBattleLeaveReq", {});
            InstanceManager::Get()->onLeaveSpecialEntrance(ENTERANCE_WORLDBOSS);
        }
        resumeNormalSpeed();
    }
};

const ScreenStyle WorldBossOverLayer::style{.tag = UITagTable::WorldBossOverLayer};

const Route route{UITagTable::WorldBossOverLayer, [] { openScreen<WorldBossOverLayer>(); }};
}  // namespace

void showWorldBossOverLayer(WorldBossResult result) {
    lastResult.set(std::move(result));
    showUILayerByTag(UITagTable::WorldBossOverLayer, true);
}
