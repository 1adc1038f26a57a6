/*
 * Holds the constant table of hero attributes and builds the list row for one of them. Each table
 * entry ties a change event and a text key to a function that reads the number from a UserInfo. A
 * caller walks heroAttributes(), reads the number through the entry and hands both to
 * addAttributeRow, which adds a name, a number and a description to the list. The number comes in
 * separately, so the same code serves whichever hero the caller has read. The returned label lets
 * the caller rewrite the number later without rebuilding the row.
 */
#include "Script/UILayer/AttributeRows.h"

#include "Script/CommonDefine.h"
#include "Script/GameConfig/ItemConfigTab.h"
#include "host/engine/AspriteManager.h"
#include "host/services/NotificationCenter.h"

namespace {
// Each field gets its own plain function with one signature, so the table needs no captures; the
// value is converted to int64_t on return.
template <auto field>
int64_t valueOf(const UserInfo& hero) {
    return hero.*field;
}

// The attribute page keys its rows by event, so events must stay distinct: a repeated one would
// overwrite the earlier row's entry and end its updates.
const HeroAttribute kAttributes[] = {
    {GM_ATTR_ABILITY_ALL_UPDATE, "M_ATTRIBUTE_ALL", valueOf<&UserInfo::effectiveness>},
    {GM_ATTR_PHYSICAL_ATTACK_UPDATE, "M_ATTRIBUTE_PHYATTACK", valueOf<&UserInfo::physical_attack>},
    {GM_ATTR_MAGIC_ATTACK_UPDATE, "M_ATTRIBUTE_MAGATTACK", valueOf<&UserInfo::magic_attack>},
    {GM_ATTR_SKILL_ATTACK_UPDATE, "M_ATTRIBUTE_SKIATTACK", valueOf<&UserInfo::skill_attack>},
    {GM_ATTR_PHYSICAL_DEFENCE_UPDATE, "M_ATTRIBUTE_PHYDEFENCE", valueOf<&UserInfo::physical_defence>},
    {GM_ATTR_MAGIC_DEFENCE_UPDATE, "M_ATTRIBUTE_MAGDEFENCE", valueOf<&UserInfo::magic_defence>},
    {GM_ATTR_SKILL_DEFENCE_UPDATE, "M_ATTRIBUTE_SKIDEFENCE", valueOf<&UserInfo::skill_defence>},
    {GM_ATTR_HEALTH_POINT_UPDATE, "M_ATTRIBUTE_LIFE", valueOf<&UserInfo::total_hp>},
    {GM_ATTR_ACCURATE_UPDATE, "M_ATTRIBUTE_ACCURATE", valueOf<&UserInfo::accurate>},
    {GM_ATTR_DODGE_UPDATE, "M_ATTRIBUTE_DODGE", valueOf<&UserInfo::dodge>},
    {GM_ATTR_WRECK_UPDATE, "M_ATTRIBUTE_WRECK", valueOf<&UserInfo::wreck>},
    {GM_ATTR_PARRY_UPDATE, "M_ATTRIBUTE_BLOCK", valueOf<&UserInfo::parry>},
    {GM_ATTR_CRITICAL_STRIKE_UPDATE, "M_ATTRIBUTE_CRITICAL", valueOf<&UserInfo::critical_strike>},
    {GM_ATTR_TENACITY_UPDATE, "M_ATTRIBUTE_TENACITY", valueOf<&UserInfo::tenacity>},
    {GM_ATTR_SLAY_UPDATE, "M_ATTRIBUTE_SLAY", valueOf<&UserInfo::slay>},
    {GM_ATTR_SPEED_UPDATE, "M_ATTRIBUTE_SPEED", valueOf<&UserInfo::speed>},
};
}  // namespace

// The span views a static array, so pointers to its entries may be kept, as the attribute page
// does.
std::span<const HeroAttribute> heroAttributes() { return kAttributes; }

RIDUD::UILabelTTF* addAttributeRow(UIScrollList& rows, const HeroAttribute& attribute, int64_t number, Color3 color) {
    const std::string name = getLocalizationString(attribute.name);
    const std::string description = getLocalizationString(attribute.name + "_DESCRIPTION");
    if (name.empty() || description.empty()) return nullptr;

    auto* sheets = AspriteManager::getInstance();
    const auto nameBox = sheets->getOneFrameAndPosition(KUI_BIN, "map_ui_FRAME_ATTRIBUTE_TEXT_ATTRIBUTE");
    const auto valueBox = sheets->getOneFrameAndPosition(KUI_BIN, "map_ui_FRAME_ATTRIBUTE_NUMBER_ATTRIBUTE");
    const auto textBox = sheets->getOneFrameAndPosition(KUI_BIN, "map_ui_FRAME_ATTRIBUTE_TEXT_ATTRIBUTE_DESCRIPTION");
    const float width = textBox.size.width;
    // Distance between the two centres plus half of each height. Name at y 50, 30 high, and
    // description at y 20, 20 high: 30 + 25 = 55.
    const float height = nameBox.position.y - textBox.position.y + (nameBox.size.height + textBox.size.height) / 2;

    Node* row = Node::create();
    row->setContentSize({width, height});
    // Lays a text into that corner of the row.
    auto add = [&](const std::string& text, int fontSize, Size box, int align, Point corner) {
        auto* label = RIDUD::UILabelTTF::create(text, KJLinXin, fontSize, box, align);
        // The corner is both anchor and fraction of the row: {1, 1} pins the label's top right to
        // (width, height).
        label->setAnchor(corner);
        label->setPosition({corner.x * width, corner.y * height});
        row->addChild(label);
        return label;
    };
    add(name, 24, nameBox.size, 0, {0, 1})->setColor(color);
    auto* value = add(std::to_string(number), 24, valueBox.size, 2, {1, 1});
    value->setColor(color);
    add(description, 16, textBox.size, 0, {0, 0});
    rows.AddBaseItem({width, height}, row);
    return value;
}
