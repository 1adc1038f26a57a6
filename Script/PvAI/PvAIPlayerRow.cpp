/*
 * Reads one player of the arena from a message and draws that player as a row in a scroll list.
 * The role, derived once from the status string while reading, then steers the drawing: it sets
 * the text colours, adds the mark of the hero's own row and decides whether there is a button and
 * what it says. The caller gets back the row together with that button, and wires up the tap
 * itself.
 */
#include "Script/PvAI/PvAIPlayerRow.h"

#include "Script/Common/HeroPictures.h"
#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/Instance/Ranking.h"

namespace {
// Front and back opponents both count as rivals. A status that matches none of the four strings,
// an empty one included, makes a bystander, whose row has no button.
PvAIPlayer::Role roleOf(const std::string& status) {
    if (status == "PB_AI_STATUS_FRONT" || status == "PB_AI_STATUS_BACK") return PvAIPlayer::rival;
    if (status == "PB_AI_STATUS_TOP10") return PvAIPlayer::topTen;
    return status == "PB_AI_STATUS_SELF" ? PvAIPlayer::self : PvAIPlayer::bystander;
}

void showFramed(const Row& row, const std::string& place, Sprite* frame, Sprite* icon, float scale) {
    for (Sprite* sprite : {frame, icon}) row.picture(place, scaled(sprite, scale));
}

void showTeam(const Row& row, const PvAIPlayer& player) {
    constexpr int kShownFairys = 4;
    showFramed(row, "map_ui2_FRAME_PVAI_ICON_OTHERPLAYER1", frameOf(KUI_BIN, "map_ui_FRAME_INSTANCE_GRID1"),
               classHeadIcon(player.type), 0.5f);
    // Controls count from 1 and the vector from 0, hence `place - 1`. Six fairies show the first
    // four; two fill places 1 and 2 and leave the rest without frames.
    for (int place = 1; place <= kShownFairys && place <= std::ssize(player.fairys); ++place)
        showFramed(row, numbered("map_ui2_FRAME_PVAI_FRAME_OTHERFAIRY", place),
                   frameOf(KUI_BIN_2, "map_ui2_FRAME_PVAI_FRAME_OTHERFAIRY"), fairyIcon(player.fairys[place - 1]),
                   0.8f);
}

void showStanding(const Row& row, const PvAIPlayer& player) {
    constexpr Color3 kOrange{255, 127, 0};
    const bool isOwn = player.role == PvAIPlayer::self;
    row.label("map_ui2_FRAME_PVAI_TEXT_OTHERPLAYERRANK1", std::to_string(player.rank), {20, isOwn ? kGreen : kWhite});
    row.label("map_ui2_FRAME_PVAI_TEXT_OTHERPLAYERNAME1", player.name, {14, isOwn ? kGreen : kWhite});
    row.label("map_ui2_FRAME_PVAI_TEXT_OTHERPLAYERLEVEL1", numbered("Lv", player.lv), {22, isOwn ? kGreen : kOrange});
    if (Ranking::hasMedal(player.rank))
        row.picture("map_ui2_FRAME_PVAI_ICON_NO1",
                    frameOf(KICON_BIN, numbered("map_ui_system_icon_FRAME_ICON_RANK", player.rank)));
    if (isOwn) row.picture("map_ui2_FRAME_PVAI_ICON_MYMARK1", Ranking::ownRowMark());
}
}  // namespace

PvAIPlayer readPvAIPlayer(const Message& info) {
    return {.id = Ranking::idIn(info),
            .rank = info.number("rank"),
            .lv = info.number("lv"),
            .name = info.text("name"),
            .type = toInt(info.number("type")),
            .role = roleOf(info.text("ai_status")),
            .fairys = info.numbers("fairys")};
}

PvAIPlayerRow addPvAIPlayerRow(UIScrollList& list, const PvAIPlayer& player, const std::string& buttonName) {
    const Row row(list, KUI_BIN_2, "map_ui2_FRAME_PVAI_GRID_OTHERPLAYER1");
    row.picture("map_ui2_FRAME_PVAI_GRID_OTHERPLAYER1");
    showStanding(row, player);
    showTeam(row, player);
    // Bystanders and the hero's own row end here with a null button, so callers must test it
    // before use.
    if (player.role != PvAIPlayer::rival && player.role != PvAIPlayer::topTen) return {row};
    Button& button = row.button(buttonName, "map_ui2_FRAME_PVAI_BUTTON_FIGHT1",
                                {"map_ui2_FRAME_PVAI_BUTTON_FIGHT1", "map_ui2_FRAME_PVAI_BUTTON_FIGHT_CLICKED1", -132});
    row.label("map_ui2_FRAME_PVAI_TEXT_FIGHT1", player.role == PvAIPlayer::rival ? "Challenge" : "Check",
              {.align = Align::centre});
    return {row, &button};
}
