/*
 * Fills a small pop-up with an item icon and an amount for one group of activities. The group's
 * number is handed over at opening; InitLayer then walks the activities and lets each match write
 * the same icon and label, so the amounts replace each other and are not added up.
 */
#include "Script/Operation/ShowQueryResultUILayer.h"

#include "Script/Common/Kit.h"
#include "Script/Operation/ActivityCentre.h"

namespace {
class ShowQueryResultUILayer : public Screen {
public:
    static const ScreenStyle style;

    explicit ShowQueryResultUILayer(int group = 0) : group_(group) {}

private:
    void InitLayer() override {
        onTap("confirmBt", [this] { destroy(); });
        showCaptions(*this, {{"buttonLabel", "G_BUTTON_OK"}, {"titleLable", "M_SPEND_TIP"}});
        for (const auto& [id, activity] : activities())
            if (activity.group == group_) showSpent(activity);  // the last one stays
    }

    void showSpent(const Activity& activity) {
        // The entries share two controls: the last one with an icon decides the picture, and an
        // empty condition leaves both as they were.
        for (const Triple& counted : activity.condition) {
            if (Sprite* icon = itemIcon(counted.second)) picture("xiaohaowupinIcon").setSprite(icon);
            label("xiaohaowupinshuliangIcon").setString("   " + std::to_string(activity.cost_num.value_or(0)));
        }
    }

    const int group_;
};

const ScreenStyle ShowQueryResultUILayer::style{.tag = UITagTable::ShowQueryResultUILayer,
                                                .file = "showQueryResult",
                                                .layout = "showQueryResultLayout",
                                                .closesOn = ClosesOn::nothing};
}  // namespace

void openShowQueryResultUILayer(int group) { openScreen<ShowQueryResultUILayer>(group); }
void closeShowQueryResultUILayer() { closeScreen<ShowQueryResultUILayer>(); }
