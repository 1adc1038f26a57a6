/*
 * Turns the server's answer about feeding stones to a badge into values and label texts. The
 * constructor decodes a reply in one go, and showGrowthTexts writes it to the panel: the
 * attributes before the feed come from the stored badge, those after it from the reply.
 */
#include "Script/NewEquipment/BadgeGrowth.h"

#include "Script/Common/Kit.h"
#include "Script/NewEquipment/NewEquipClass.h"
#include "host/services/ItemManager.h"
#include "host/services/UserData.h"

namespace {
constexpr size_t kAttributeLines = 3;

LevelProgress readExp(const Message& exp) {
    // As doubles the two numbers keep their fraction when divided: 30 of 120 gives 0.25. The test
    // for 0 keeps the division from running without a total.
    const auto total = static_cast<double>(exp.number("total_exp"));
    return {exp.number("lv"), total == 0 ? 0 : static_cast<double>(exp.number("cur_exp")) / total};
}

void showAttributes(const Controls& panel, const char* labels, const std::vector<NewEquipmentInfo::Attribute>& list) {
    // Lines past the end of the list are emptied, or texts of the badge shown before would stay.
    for (size_t line = 0; line < kAttributeLines; ++line)
        panel.label(numbered(labels, line + 1))
            .setString(line < list.size()
                           ? ItemManager::Get()->getAttributionText(list[line].quality_id, list[line].quality_value)
                           : "");
}
}  // namespace

BadgeGrowth::BadgeGrowth(const Message& reply)
    : is_succ(reply.flag("is_succ")),
      add_exp(reply.number("add_exp")),
      now(readExp(reply.message("cur_exp_info"))),
      after(readExp(reply.message("next_exp_info"))),
      attributesAfter(readBadgeAttributes(reply.messages("item_info"))) {}

void showGrowthTexts(const Controls& panel, const BadgeGrowth& growth, const NewEquipmentInfo* badge) {
    panel.label("getExpText").setString(numbered(localized("M_FAIRY_LU_EXP"), growth.add_exp));
    panel.label("equipBeforeLevel").setString(numbered("Lv.", growth.now.level));
    panel.label("equipAfterLevel").setString(numbered("Lv.", growth.after.level));
    for (const ClassGroup& group : kClassGroups)
        if (badge && group.has(UserData::GetUserType()))
            showAttributes(panel, "equipBeforeText", badge->*group.attributes);
    showAttributes(panel, "equipAfterText", growth.attributesAfter);
}
