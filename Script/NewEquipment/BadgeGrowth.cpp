#include "Script/NewEquipment/BadgeGrowth.h"

#include "Script/Common/Kit.h"
#include "Script/NewEquipment/NewEquipClass.h"
#include "host/engine/Action.h"
#include "host/services/ItemManager.h"
#include "host/services/UserData.h"

namespace {
constexpr size_t kAttributeLines = 3;
constexpr double kBarSpeed = 2;     // in scale a second
constexpr double kLongestMove = 2;  // seconds; no reply may keep the player from feeding for longer

BadgeGrowth::Exp readExp(const Message& exp) {
    const auto total = static_cast<double>(exp.number("total_exp"));
    return {exp.number("lv"), total == 0 ? 0 : static_cast<double>(exp.number("cur_exp")) / total};
}

void showAttributes(const Controls& panel, const char* labels, const std::vector<NewEquipmentInfo::Attribute>& list) {
    for (size_t line = 0; line < kAttributeLines; ++line)
        panel.label(numbered(labels, line + 1))
            .setString(line < list.size()
                           ? ItemManager::Get()->getAttributionText(list[line].quality_id, list[line].quality_value)
                           : "");
}

void setBar(Node& bar, double rate) {
    if (rate >= 0) showBar(bar, rate, 1);
}
}  // namespace

BadgeGrowth::BadgeGrowth(const Message& reply)
    : is_succ(reply.flag("is_succ")),
      add_exp(reply.number("add_exp")),
      now(readExp(reply.message("cur_exp_info"))),
      after(readExp(reply.message("next_exp_info"))),
      attributesAfter(readBadgeAttributes(reply.messages("item_info"))) {}

void setUpBadgeExpBars(const Controls& panel) {
    panel.picture("expNowPic").setSprite(frameOf(KUI_BIN, "map_ui_FRAME_FAIRY_LU_EXPERIENCE2"));
    panel.picture("expNextPic").setSprite(frameOf(KUI_BIN, "map_ui_FRAME_FAIRY_LU_EXPERIENCE1"));
    setBar(panel.nodeOf("expNowPic"), 0.3);  // until the first reply
    setBar(panel.nodeOf("expNextPic"), 0.6);
    panel.nodeOf("expNextPic").runAction(repeatForever(sequence({fadeTo(1, 0), fadeTo(1, 255)})));
}

void showGrowthTexts(const Controls& panel, const BadgeGrowth& growth, const NewEquipmentInfo* badge) {
    panel.label("getExpText").setString(numbered(localized("M_FAIRY_LU_EXP"), growth.add_exp));
    panel.label("equipBeforeLevel").setString(numbered("Lv.", growth.now.lv));
    panel.label("equipAfterLevel").setString(numbered("Lv.", growth.after.lv));
    for (const ClassGroup& group : kClassGroups)
        if (badge && group.has(UserData::GetUserType()))
            showAttributes(panel, "equipBeforeText", badge->*group.attributes);
    showAttributes(panel, "equipAfterText", growth.attributesAfter);
}

void showExpBars(const Controls& panel, const BadgeGrowth& growth) {
    setBar(panel.nodeOf("expNowPic"), growth.now.rate);
    setBar(panel.nodeOf("expNextPic"), growth.after.lv > growth.now.lv ? 1 : growth.after.rate);
}

void growExpBar(const Controls& panel, const BadgeGrowth& growth, std::function<void()> done) {
    Node& bar = panel.nodeOf("expNowPic");
    const float full = bar.getScaleY();
    const auto move = [full](double from, double to) {
        const double seconds = std::clamp((to - from) * full / kBarSpeed, 0.0, kLongestMove);
        return scaleTo(static_cast<float>(seconds), static_cast<float>(to) * full, full);
    };
    const double now = growth.now.rate, after = growth.after.rate;
    Action* grow =
        growth.now.lv == growth.after.lv ? move(now, after) : sequence({move(now, 1), move(0, 0), move(0, after)});
    bar.stopAllActions();
    bar.runAction(sequence({grow, callFunction(std::move(done))}));
}
