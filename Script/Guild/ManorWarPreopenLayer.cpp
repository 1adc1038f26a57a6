/*
 * Previews a battle for a territory: the opponent that the search found, and the troop the player
 * sends against them. The opponent is stored before this screen exists and is taken out when it
 * opens. A troop comes from the player's choice or from the server's recommendation; both end in
 * showFairySelected, which keeps the positions that the start request sends. Closing the preview
 * also removes the map.
 */
#include "Script/Guild/ManorWarPreopenLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/Fairy/FairySelectLayer.h"
#include "Script/Guild/ManorTroop.h"
#include "Script/Guild/ManorWarLayer.h"
#include "Script/PeakArena/FairyTroop.h"
#include "host/services/ScreenStack.h"

namespace {
constexpr int kTouchPriority = -134;
constexpr int kRewardsShown = 3;

struct Opponent {
    std::string role_name, guild_name;
    std::vector<ItemPair> rewards;
    // The two lists run in parallel, with the grade of fairy_id[0] in fairy_grade[0]. The grades
    // may be fewer, so they are checked separately.
    std::vector<int64_t> fairy_id, fairy_grade;
    int fairy_element = 0;
};

// Both outlive the screen, and a logout.
RunState<std::optional<Opponent>> searchMsg;
// Set when an opponent is shown and kept after the screen closes, so manorWarOpponentName still
// answers then. It is empty until the first one.
RunState<std::string> otherPlayerName;

// The battle is the host's, and the preview stays as it is.
void CSGuildLandStartRsp(const Message& reply) {
    // A result of 0 means that the war has begun; other results show no message here.
    if (reply.number("res") == 0) ShowMessage("Sucess to start war");
}

class ManorWarPreopenLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        layer()->setTouchHandler(kTouchPriority, true, nullptr);
        onTap("closeBt", [this] { closeWithClick(); });
        onTap("recommendBt", [] { send_message("GuildCalFairyReq", {}); });
        onTap("holdBt", [this] { CSGuildLandStartReq(); });
        lockSlots(*this, "myfairybt");
        // Every slot opens the same selection of a whole troop, not of the one companion in that
        // slot.
        for (int slot = 1; slot <= kTroopSlots; ++slot) onTap(numbered("myfairybt", slot), [this] { pickAttackers(); });

        // For the rest of the run.
        addMsgCallBack("CSGuildLandStartRsp", CSGuildLandStartRsp);
        onMessageForTheRun<ManorWarPreopenLayer, &ManorWarPreopenLayer::GuildCalFairyRsp>("GuildCalFairyRsp");
        // Taking the opponent out makes hasSearchReply false again. If it stayed, a later search
        // that found nobody would open the preview with the old opponent. Without a stored one the
        // controls stay as the layout has them.
        if (const auto opponent = std::exchange(*searchMsg, std::nullopt)) showManorWarInfo(*opponent);
    }

    void onClosed(CloseWay) override { RemoveOneLayer(manorWarMapLayer()); }  // the map's, on purpose

    void showManorWarInfo(const Opponent& opponent) {
        *otherPlayerName = opponent.role_name;
        label("playername").setString(localized("M_MANOR_WAR_NAME", opponent.role_name));
        label("guildname").setString(localized("M_MANOR_WAR_GUILD", opponent.guild_name));
        showFirstItems(*this, "rewardicon", "rewardnum", opponent.rewards, kRewardsShown);
        // The list counts from 0 and the controls from 1, so fairy_id[0] goes to enemyfairyicon1.
        // Companions beyond the slots are not shown.
        for (int slot = 0; slot < kTroopSlots && slot < std::ssize(opponent.fairy_id); ++slot) {
            Sprite* icon = fairyIcon(opponent.fairy_id[slot]);
            picture(numbered("enemyfairyicon", slot + 1)).setSprite(icon);
            // The grade is drawn as a child of the icon, so without an icon there is nothing to
            // hang it on.
            if (icon && slot < std::ssize(opponent.fairy_grade)) addGrade(*icon, opponent.fairy_grade[slot]);
        }
        picture("enemyElementIcon")
            .setSprite(frameOf(KICON_BIN, G_getFairyPropertyIconNameByProperty(opponent.fairy_element)));
    }

    static void addGrade(Sprite& icon, int64_t grade) {
        // Unlike the player's own slots, which show "+0", an ungraded opponent gets no text.
        if (grade <= 0) return;
        const Size size = icon.getContentSize();
        auto* text = RIDUD::UILabelTTF::create(numbered("+", grade), KJLinXin, 16);
        // The anchor is the lower right corner of the text, so a longer grade grows to the left.
        // On an icon of 100 by 100 that corner sits at 70, 10.
        text->setAnchor({1, 0});
        text->setPosition({0.7f * size.width, 0.1f * size.height});
        icon.addChild(text, 3);
    }

    void pickAttackers() {
        // The selection gets the present troop along and reports the new one through the callback.
        openFairySelectLayer(FairySelectMode::forManorWar({}), selectedFairyTable_,
                             whileOpen([this](const std::vector<int>& chosen) { showFairySelected(chosen); }));
    }

    // A recommendation replaces the troop that the player has picked, as a new choice would.
    void GuildCalFairyRsp(const Message& reply) { showFairySelected(readPositions(reply)); }

    void showFairySelected(std::vector<int> positions) {
        // The positions are stored first and drawn from the member, so what the player sees is
        // what CSGuildLandStartReq sends.
        selectedFairyTable_ = std::move(positions);
        showManorTroop(*this, "myfairybt", "myElementIcon", selectedFairyTable_);
    }

    void CSGuildLandStartReq() {
        // Without a troop no request goes out, and the player is told to choose.
        if (selectedFairyTable_.empty()) return tell("FAIRY_SELECTERLAYER_TIP");
        send_message("CSGuildLandStartReq", {{"fairy_pos", selectedFairyTable_}});
    }

    // Positions among the player's companions, as peekFairy takes them, and not ids like those of
    // the opponent.
    std::vector<int> selectedFairyTable_;
};

const ScreenStyle ManorWarPreopenLayer::style{.tag = UITagTable::ManorWarPreopenLayer,
                                              .file = "ManorWarPreopenUI",
                                              .layout = "FairyExditionPreopenLayout",
                                              .zOrder = 10,
                                              .showsChatAfter = kByAnyWay};
}  // namespace

// The map's handler for the search reply. It replaces an opponent that has not been shown yet, so
// at most one waits.
void storeSearchReply(const Message& reply) {
    *searchMsg = Opponent{.role_name = reply.text("role_name"),
                          .guild_name = reply.text("guild_name"),
                          .rewards = readItems(reply.messages("rewards")),
                          .fairy_id = reply.numbers("fairy_id"),
                          .fairy_grade = reply.numbers("fairy_grade"),
                          .fairy_element = toInt(reply.number("fairy_element"))};
}

// True from the reply until the preview opens and takes the opponent.
bool hasSearchReply() { return searchMsg->has_value(); }

void openManorWarPreopenLayer() { openScreen<ManorWarPreopenLayer>(); }

std::string manorWarOpponentName() { return *otherPlayerName; }
