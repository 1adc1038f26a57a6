/*
 * Shows which companion a tower condition asks for and which of five buffs are active, and sends a
 * fitting companion. The condition waits in askedAbout while the buffs are fetched; their reply
 * takes it out and opens the pop-up with both. The OK button sends the companion's position, and
 * the server's answer comes back through showAssistOutcome, which marks the condition as met and
 * closes the pop-up.
 */
#include "Script/AresPagoda/AresPagodaSelectFairyLayer.h"

#include <algorithm>

#include "Script/AresPagoda/AresPagodaLayer.h"
#include "Script/AresPagoda/AresPagodaMessage.h"
#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/Fairy/FairyDataCenter.h"

namespace {
// A buff is known by its size, and by whether it raises the HP limit or anything else.
struct Buff {
    bool ofHpLimit;
    int64_t percent;
    friend bool operator==(const Buff&, const Buff&) = default;
};
// The order is tied to the layout and the texts: entry 1 is drawn on selLabel5 with
// M_PAGODA_NEW_ATTRIBUTE1, entry 5 on selLabel9. The size alone can't tell them apart, as 10
// stands here twice.
constexpr Buff kAttributes[] = {{true, 10}, {false, 5}, {false, 8}, {false, 10}, {true, 20}};

std::vector<Buff> readBuffs(const Message& buffState) {
    std::vector<Buff> buffs;
    // Fields that hold no int64_t are skipped. Every name but hp_limit falls into the same kind,
    // so only the size separates those.
    for (const Field& field : buffState.fields())
        if (const auto* value = std::get_if<int64_t>(&field.value.get())) {
            hostLog("tower buff " + field.name + " " + std::to_string(*value));
            buffs.push_back({field.name == "hp_limit", *value});
        }
    return buffs;
}

// Carries the condition from the request to the reply, from which no condition is read.
Preset<std::optional<AssistCondition>> askedAbout;

class AresPagodaSelectFairyLayer : public Screen {
public:
    static const ScreenStyle style;
    AresPagodaSelectFairyLayer(AssistCondition condition, std::vector<Buff> buffs)
        : fairyInfo_(condition), buffState_(std::move(buffs)) {}

    void putOnSuccess() {
        markAssistConditionMet(fairyInfo_.condition_no);
        closeWithClick();
    }

private:
    void InitLayer() override {
        onTap("closeSelect", [this] { closeWithClick(); });
        onTap("OkBtn", [this] { putOn(); });
        showRequirement();
        showAttributes();
    }

    void showRequirement() {
        const FairyBasicInfo& fairy = getFairyBasicInfo(fairyInfo_.fairy_id);
        label("selLabel1")
            .setString(localized("M_PAGODA_NEW_REQUIREMENT1", numbered(fairy.name + "+", fairyInfo_.fairy_grade)));
        label("selLabel2").setString(fairy.name);
        label("selLabel2").setColor(fairyQualityColor(fairy.quality));
        Node& stage = nodeOf("animation");
        showFigure(stage, fairyInfo_.fairy_id);
    }

    void showAttributes() {
        constexpr int kLabelsBefore = 4;
        for (int number = 1; number <= std::ssize(kAttributes); ++number) {
            // One equal entry is enough. A field hp_limit of 10 lights the first line, while 10 in
            // another field lights the fourth.
            const bool isLit = std::ranges::count(buffState_, kAttributes[number - 1]) > 0;
            Label& line = label(numbered("selLabel", kLabelsBefore + number));
            line.setString(localized(numbered("M_PAGODA_NEW_ATTRIBUTE", number)) +
                           localized(isLit ? "M_YIJIHUO_TITLE" : "M_WEIJIHUO_TITLE"));
            if (!isLit) line.setColor(kGrey);
        }
    }

    void putOn() {
        // The companion needs at least the asked grade. If the player has none, a message appears
        // and no request goes out.
        const auto position = GetPlayerFairyPosByIdAndMinGrade(fairyInfo_.fairy_id, fairyInfo_.fairy_grade);
        if (!position) return tell("M_NINSHANGWEIYONGYOU_TITLE");
        SendCSMTAFAttachFairyReq(*position, fairyInfo_.condition_no);
    }

    const AssistCondition fairyInfo_;
    const std::vector<Buff> buffState_;
};

const ScreenStyle AresPagodaSelectFairyLayer::style{.tag = UITagTable::AresPagodaFairySelectLayer,
                                                    .file = "AresPagodaSelectFairy",
                                                    .layout = "AresPagodaSelectFairyLayout",
                                                    .zOrder = 10,
                                                    .dim = 128,
                                                    .closesOn = ClosesOn::nothing};
}  // namespace

void askAboutAssist(AssistCondition condition) {
    askedAbout.set(condition);
    SendCSMTAFBuffInfoReq();
}

void openAresPagodaSelectFairyLayer(const Message& buffState) {
    const std::vector<Buff> buffs = readBuffs(buffState);
    SendCSMTAFClearReq();  // also when the pop-up is open already
    // A buff reply with no condition waiting opens nothing.
    if (const auto condition = askedAbout.take()) openScreen<AresPagodaSelectFairyLayer>(*condition, buffs);
}

void showAssistOutcome(bool attached) {
    if (!attached) return ShowMessage("error");
    // The condition number is taken from the open pop-up, so without one a success marks nothing
    // here.
    if (auto popUp = findScreen<AresPagodaSelectFairyLayer>()) popUp->putOnSuccess();
}
