// The attribute page of the host's bag: combat power and fifteen attributes, kept up to date while the bag is open.
#include <map>

#include "Script/Common/Screen.h"
#include "Script/UILayer/AttributeRows.h"
#include "host/services/UserData.h"
#include "host/ui/Widgets.h"
#include "runtime/bridge/Bridge.h"

namespace {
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
        for (const HeroAttribute& attribute : heroAttributes())
            shown_[attribute.event] = {&attribute, addAttributeRow(rows, attribute, attribute.value(hero), kHighlight)};
        onAnyEvent([this](int event) { refresh(event); });
    }

    void refresh(int event) {
        auto row = shown_.find(event);
        if (row == shown_.end() || !row->second.value) return;
        row->second.value->setString(std::to_string(row->second.attribute->value(UserData::GetUserInfo())));
    }

    struct Row {
        const HeroAttribute* attribute;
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
