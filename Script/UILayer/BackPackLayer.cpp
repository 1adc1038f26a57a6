// The attribute page of the host's bag: combat power and fifteen attributes, kept up to date while the bag is open.
#include <map>

#include "Script/Common/Screen.h"
#include "Script/GameConfig/ItemConfigTab.h"
#include "host/engine/AspriteManager.h"
#include "host/services/UserData.h"
#include "host/ui/Widgets.h"
#include "runtime/bridge/Bridge.h"

namespace {
struct Attribute {
    int event;         // comes when the value has changed
    std::string name;  // key of its text; the description's key goes on from it
    int64_t (*value)(const UserInfo& hero);
};

template <auto field>
int64_t valueOf(const UserInfo& hero) {
    return hero.*field;
}

const Attribute kAttributes[] = {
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

constexpr Color3 kHighlight{255, 222, 120};

// Filled when the host first shows the page; ends with the bag's layout, so that the next bag gets its own.
class AttributeList : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        auto& rows = list("attributeList");
        rows.clearChildrens();
        const UserInfo hero = UserData::GetUserInfo();
        for (const Attribute& attribute : kAttributes) addRow(rows, attribute, hero);
        onAnyEvent([this](int event) { refresh(event); });
    }

    void addRow(UIScrollList& rows, const Attribute& attribute, const UserInfo& hero) {
        const std::string name = getLocalizationString(attribute.name);
        const std::string description = getLocalizationString(attribute.name + "_DESCRIPTION");
        if (name.empty() || description.empty()) return;

        auto* sheets = AspriteManager::getInstance();
        const auto nameBox = sheets->getOneFrameAndPosition(KUI_BIN, "map_ui_FRAME_ATTRIBUTE_TEXT_ATTRIBUTE");
        const auto valueBox = sheets->getOneFrameAndPosition(KUI_BIN, "map_ui_FRAME_ATTRIBUTE_NUMBER_ATTRIBUTE");
        const auto textBox =
            sheets->getOneFrameAndPosition(KUI_BIN, "map_ui_FRAME_ATTRIBUTE_TEXT_ATTRIBUTE_DESCRIPTION");
        const float width = textBox.size.width;
        const float height = nameBox.position.y - textBox.position.y + (nameBox.size.height + textBox.size.height) / 2;

        Node* row = Node::create();
        row->setContentSize({width, height});
        // Lays a text into that corner of the row.
        auto add = [&](const std::string& text, int fontSize, Size box, int align, Point corner) {
            auto* label = RIDUD::UILabelTTF::create(text, KJLinXin, fontSize, box, align);
            label->setAnchor(corner);
            label->setPosition({corner.x * width, corner.y * height});
            row->addChild(label);
            return label;
        };
        add(name, 24, nameBox.size, 0, {0, 1})->setColor(kHighlight);
        auto* value = add(std::to_string(attribute.value(hero)), 24, valueBox.size, 2, {1, 1});
        value->setColor(kHighlight);
        add(description, 16, textBox.size, 0, {0, 0});
        rows.AddBaseItem({width, height}, row);
        shown_[attribute.event] = {&attribute, value};
    }

    void refresh(int event) {
        auto row = shown_.find(event);
        if (row == shown_.end() || !row->second.value) return;
        row->second.value->setString(std::to_string(row->second.attribute->value(UserData::GetUserInfo())));
    }

    struct Row {
        const Attribute* attribute;
        Weak<RIDUD::UILabelTTF> value;
    };
    std::map<int, Row> shown_;  // by their events
};

const ScreenStyle AttributeList::style{.layout = "BackPack"};

bool showUserAttributes() {
    if (!findScreen<AttributeList>()) attachToLayout<AttributeList>();
    return true;
}
}  // namespace

BRIDGE_FUNCTION_AS("InitBackPack", [] { return true; });  // the list needs nothing before it is shown
BRIDGE_FUNCTION(showUserAttributes);
