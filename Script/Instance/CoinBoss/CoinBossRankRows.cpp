/*
 * Builds the rows for the three lists of the gold boss's rank screen: the damage ladder, the
 * players and the reward bands. Each function makes a row in the list it is given and fills the
 * named places of its layout with pictures, texts and items. A player's row is returned
 * unfinished, and the caller ends it with either the hero's mark or the detail button. Damage and
 * VIP level are both taken out of the one score.
 */
#include "Script/Instance/CoinBoss/CoinBossRankRows.h"

#include "Script/Common/Kit.h"
#include "host/services/MainMenuLayer.h"

namespace {
constexpr Color3 kOrange{255, 84, 0}, kSand{255, 195, 118};
// The first is for the buttons in the ladder and player rows, the second for the items in the
// reward panel.
constexpr int kListPriority = -133, kPopUpPriority = -136;

// The table has three colours and is read at rank - 1, so hasMedal must be true for ranks 1 to 3
// only. Rank 2 gets {201, 57, 255}; ranks without a medal get the sand colour.
Color3 colorOf(int64_t rank) {
    constexpr Color3 kMedalColors[] = {{250, 30, 25}, {201, 57, 255}, {17, 179, 255}};
    return Ranking::hasMedal(rank) ? kMedalColors[rank - 1] : kSand;
}
}  // namespace

Node* vipAndName(int64_t vipLevel, Color3 vipColor, const std::string& name, Color3 nameColor) {
    Node* group = Node::create();
    // Puts each text at the group's present width and then widens the group by it. Texts 60 and 80
    // wide land at 0 and 60 and leave the group 140 wide. The height is that of the text added
    // last.
    const auto append = [group](const std::string& text, Color3 color) {
        auto* label = RIDUD::UILabelTTF::create(text, KJLinXin, 20);
        const float left = group->getContentSize().width;
        const Size size = label->getContentSize();
        label->setColor(color);
        label->setAnchor({0, 0});
        label->setPosition({left, 0});
        group->addChild(label);
        group->setContentSize({left + size.width, size.height});
    };
    // Level 0 adds an empty text, so no star is shown before the name.
    append(vipLevel == 0 ? "" : fillText("Star %d ", {vipLevel}), vipColor);
    append(name, nameColor);
    return group;
}

void addDamageLadderRow(UIScrollList& list, Table::Row step) {
    const Row row(list, KUI_BIN, "map_ui_FRAME_WORLDBOSS_GOLD_REWARD_FRAME1");
    // Shortened with GetNumByFormatK, unlike the damage in the player rows, which is written out
    // in full.
    const std::string damage = MainMenuLayer::GetNumByFormatK(static_cast<double>(step.number("Active")));
    row.picture("map_ui_FRAME_WORLDBOSS_GOLD_REWARD_FRAME1");
    row.label("map_ui_FRAME_WORLDBOSS_GOLD_REWARD_TEXT1",
              localized("M_HURT_NUMBER") + damage + localized("M_WORLDBOSS_GET"), {20, kSand, Align::centre});
    row.picture("map_ui_FRAME_WORLDBOSS_GOLD_REWARD_ICON");
    row.item("itemBtn", "map_ui_FRAME_WORLDBOSS_GOLD_REWARD_ICON1", toItemPair(step.text("RaidDrops1")), {},
             {.touchPriority = kListPriority});
}

// The place picks the medal or the number, while the rank picks the text colour. The two agree as
// long as the players come in rank order from 1.
Row addCoinBossPlayerRow(UIScrollList& list, int place, const Ranking::Player& player) {
    const Row row(list, KUI_BIN, "map_ui_FRAME_WORLDBOSS_GOLD_RANK_FRAME1");
    row.picture("map_ui_FRAME_WORLDBOSS_GOLD_RANK_FRAME1");
    row.picture("map_ui_FRAME_WORLDBOSS_GOLD_RANK_FRAME");
    if (Ranking::hasMedal(place))
        row.picture("map_ui_FRAME_WORLDBOSS_GOLD_RANK_FRAME_NUMBER", Ranking::medal(place));
    else
        row.label("map_ui_FRAME_WORLDBOSS_GOLD_RANK_FRAME_NUMBER", std::to_string(place), {24, kOrange, Align::centre});

    const Color3 color = colorOf(player.rank);
    // The level is the last two digits of the score: 1234507 gives level 7, and the damage below
    // is 12345.
    row.put("map_ui_FRAME_WORLDBOSS_GOLD_RANK_FRAME_NAME",
            vipAndName(vipInScore(player.score), {255, 163, 4}, player.name, color));
    row.label("map_ui_FRAME_WORLDBOSS_GOLD_RANK_FRAME_HURT", std::to_string(hurtInScore(player.score)),
              {20, color, Align::centre});
    return row;
}

void markAsOwn(const Row& playerRow) {
    playerRow.picture("map_ui_FRAME_WORLDBOSS_GOLD_RANK_FRAME_LOOK", Ranking::ownRowMark());
}

// Returns the button without a handler; the caller sets the tap, as only it knows what to open.
Button& addDetailButton(const Row& playerRow) {
    Button& detail =
        playerRow.button("detailBtn", "map_ui_FRAME_WORLDBOSS_GOLD_RANK_FRAME_LOOK", {.touchPriority = kListPriority});
    detail.setImages(frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_DETAIL_CLICKED"),  // at rest, despite its name
                     frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_DETAIL"));
    return detail;
}

void addRankRewardRow(UIScrollList& list, const Ranking::RewardBand& band) {
    constexpr int kSlots = 2;
    const Row row(list, KUI_BIN, "map_ui_FRAME_WORLDBOSS_RANKREWARD_REWARD_FRAME");
    row.picture("map_ui_FRAME_WORLDBOSS_RANKREWARD_REWARD_FRAME");
    Ranking::showRanksOf(band, row, "map_ui_FRAME_WORLDBOSS_RANKREWARD_RANK");
    // Stops at two items or at the end of the band's list, whichever comes first, so a band with
    // one item or none is fine.
    for (int slot = 1; slot <= kSlots && slot <= std::ssize(band.items); ++slot) {
        const ItemPair item = band.items[slot - 1];
        row.picture(numbered("map_ui_FRAME_WORLDBOSS_RANKREWARD_FRAME", slot + 1));
        // The layout's item places count from 2, so slot 1 goes to ICON2 and slot 2 to ICON3, as
        // with the frames above.
        Button& icon = row.item(numbered("itemBtn", slot), numbered("map_ui_FRAME_WORLDBOSS_RANKREWARD_ICON", slot + 1),
                                item, {}, {.touchPriority = kPopUpPriority});
        showCount(icon, amountText(item.count));
    }
}
