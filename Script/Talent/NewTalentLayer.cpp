/*
 * Draws the talent screen, sends the requests to light talents and answers their replies. A tap
 * compares the cost with the stars and coins in hand and sends a request. The reply only
 * celebrates and asks for the totals again, while new levels and totals arrive through
 * RefreshTalentLayer and RefreshTalentTotals, which look up the open screen and redraw it. No
 * progress is stored here, so a redraw reads it afresh from TalentMgr and UserData.
 */
#include "Script/Talent/NewTalentLayer.h"

#include "Script/Common/Kit.h"
#include "Script/GameConfig/HeroTables.h"
#include "Script/Talent/TalentMgr.h"
#include "Script/Talent/TitleStrip.h"
#include "Script/main.h"
#include "host/services/UserData.h"

using namespace TalentMgr;

namespace {
constexpr int kGlowEffect = 449, kGlowZ = 10, kGlowTag = 1;

// Stars are tested first, so a hero short of both hears only of the stars. A cost of 0, as past
// the last level, passes both tests while the balances are not negative, and the request still
// goes out.
void light(const std::string& request, TalentCost cost) {
    if (remainStarCount() < cost.stars) return tell("M_GENIUS_STARNOTENOUGH");
    if (UserData::GetUserInfo().m_gold < cost.coins) return tell("M_GENIUS_COINNOTENOUGH");
    send_message(request, {});
}

void logTitles() {
    cclog("worn title %d", {wearTitle()});
    for (const int titleId : unlockTitles()) cclog("unlocked title %d", {titleId});
    for (const int titleId : learnTitles()) cclog("learned title %d", {titleId});
}

// These stay registered after the screen has closed.
void onLitOnce(const Message& reply);
void onLitWithOneKey(const Message&);
void onTitleUnlocked(const Message& reply);

class NewTalentLayer : public Screen {
public:
    static const ScreenStyle style;

    void showTalents() {
        // With 8 lightings the next talent is 3. Talents 1 and 2 were lit twice and read Lv.3, the
        // others were lit once and read Lv.2.
        const auto levelText = [](int index) { return numbered("Lv.", talentLevel(index) + 1); };  // never lit is Lv.1
        const int next = nextTalentIndex();
        label("remainStarNum").setString(std::to_string(remainStarCount()));
        label("remainCoinNum").setString(amountText(UserData::GetUserInfo().m_gold));
        for (int index = 1; index <= kTalents; ++index) {
            label(numbered("talentLevel", index)).setString(levelText(index));
            setVisible(numbered("talentCover", index), index != next);
            // The glow is found by the tag that InitLayer gave it. A frame without one is passed
            // over.
            if (Node* glow = nodeOf(numbered("talentFrame", index)).getChildByTag(kGlowTag))
                glow->setVisible(index == next);
        }
        const Lighting lighting = GetNextTalentInfo();
        picture("talentSelectIcon").setSprite(GetTalentIconByIndex(next));
        label("talentSelectLevel").setString(levelText(next));
        label("talentSelectContent").setString(GetTalentAttrStr(next, lighting.gain));
        label("needStarNum").setString(std::to_string(lighting.cost.stars));
        label("needCoinNum").setString(amountText(lighting.cost.coins));
        showTotals();
    }

    void showTotals() {
        // Talents count from 1 but the totals array from 0, hence the index - 1.
        for (int index = 1; index <= kTalents; ++index)
            label(numbered("totalAttr", index)).setString(GetTalentAttrStr(index, totalAttrNum()[index - 1]));
    }

private:
    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        onTap("checkTitleBtn", [] { showUILayerByTag(UITagTable::TitleLayer, true); });
        onTap("lightBtn", [] { light("CSNewDowerReq", GetNextTalentInfo().cost); });
        // The cost is worked out at the tap, not when the screen opens, so it follows the latest
        // count of lightings to the next title.
        onTap("quickLightBtn", [] { light("CSNewDowerOneKeyReq", GetLightTalentTotalCost(nextTitleRemain())); });
        for (int index = 1; index <= kTalents; ++index) {
            picture(numbered("talentIcon", index)).setSprite(GetTalentIconByIndex(index));
            // Each frame gets its own looping glow once. This has to come before showTalents,
            // which shows the glow of the next talent and hides the rest.
            Node* glow = createEffect(kGlowEffect, true);
            putAtCentre(nodeOf(numbered("talentFrame", index)), glow, kGlowZ, kGlowTag);
        }
        showTalents();
        showTitleStrip(*this, GetNextTitleId());
        // The screen has already been drawn from what TalentMgr holds. The replies to these two
        // queries bring it up to date.
        SendQueryDowerReq();
        SendQueryTitleReq();
        // The handlers are free functions and capture no `this`, because they may run when this
        // screen is gone and must look it up again.
        addMsgCallBack("CSNewDowerRsp", onLitOnce);
        addMsgCallBack("CSNewDowerOneKeyRsp", onLitWithOneKey);
        addMsgCallBack("CSTitleUnlockRsp", onTitleUnlocked);
        logTitles();
    }
};

const ScreenStyle NewTalentLayer::style{.tag = UITagTable::NewTalentLayer,
                                        .file = "NewTalentLayer",
                                        .layout = "NewTalentLayer",
                                        .zOrder = 10,
                                        .onStack = true,
                                        .hidesChat = true,
                                        .showsChatAfter = kByAnyWay};

// The new levels come with the host's push of the lit count.
void celebrateLighting(int firstIndex, int lastIndex) {
    playSound(SOUND_UPGRADE);
    // Index 0 means that the reply named no talent of this hero, so there is no cover to play the
    // effect on. The sound, the message and the query follow even then, or with the screen closed.
    if (auto screen = findScreen<NewTalentLayer>(); screen && firstIndex != 0)
        for (int index = firstIndex; index <= lastIndex; ++index)
            playUpgradeEffect(screen->nodeOf(numbered("talentCover", index)));
    tell("M_GENIUS_LIGHTSUCCESS");
    SendQueryDowerReq();
}

void onLitOnce(const Message& reply) {
    const int index = GetTalentIndexById(reply.number("id"));
    celebrateLighting(index, index);
}

void onLitWithOneKey(const Message&) { celebrateLighting(1, kTalents); }

// With the screen closed nothing happens at all, not even the query.
void onTitleUnlocked(const Message& reply) {
    const auto screen = findScreen<NewTalentLayer>();
    if (!screen) return;
    playSound(SOUND_TITLE);
    tell("M_TITLE_UNLOCKTITLE");
    // A title with a row is animated from its own place. Without a row there is nothing to
    // animate, and the strip jumps to the following id if that one has a row.
    if (const Table::Row unlocked = Title[reply.number("title")])
        playTitleUnlock(*screen, unlocked.key());
    else if (const Table::Row next = Title[plus(reply.number("title"), 1)])
        showTitleStrip(*screen, next.key());
    SendQueryTitleReq();
}

const Route route{UITagTable::NewTalentLayer, [] { openScreen<NewTalentLayer>(); }};
}  // namespace

void RefreshTalentLayer() {
    if (auto screen = findScreen<NewTalentLayer>()) screen->showTalents();
}

void RefreshTalentTotals() {
    const auto screen = findScreen<NewTalentLayer>();
    if (!screen) return;
    // showTalents does not fill this label, so after opening it waits for the reply to the totals
    // query.
    screen->label("nextTitleNum").setString(std::to_string(nextTitleRemain()));
    screen->showTotals();
}
