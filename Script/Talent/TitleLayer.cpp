/*
 * Shows the titles on two sheets and lets the hero learn or wear them. A tap checks the title's
 * status in TalentMgr, and for learning also the prerequisite and the cost, before a request goes
 * out under a waiting overlay. A reply of success only asks for the titles again. The answer to
 * that updates TalentMgr, which calls RefreshTitleLayerStatus, and the rows change in place. Only
 * a change of sheet builds new rows.
 */
#include "Script/Talent/TitleLayer.h"

#include <algorithm>

#include "Script/Common/Kit.h"
#include "Script/GameConfig/HeroTables.h"
#include "Script/Talent/TalentMgr.h"
#include "Script/Talent/TitleRow.h"
#include "host/services/ItemManager.h"
#include "host/services/ScreenStack.h"

namespace {
constexpr int kTalentSheet = 1, kOtherSheet = 2;

// What unlocks a title decides, not the table's column Sheet.
std::vector<int> titlesOn(int sheet) {
    std::vector<int> titles;
    // Comparing the two truths puts each title on exactly one sheet: lit-count titles on the
    // talent sheet, the rest on the other.
    for (const Table::Row title : Title)
        if (GetTitleUnlockCondition(title.key()).isLitCount() == (sheet == kTalentSheet)) titles.push_back(title.key());
    return titles;
}

int64_t heldOf(const ItemPair& item) { return ItemManager::Get()->getItemNumberById(toInt(item.id)); }
bool waitsToBeLearned(int titleId) { return GetTitleStatus(titleId) == TitleStatus::unlocked; }

// Unlike with sendAndWait, the overlay goes up first.
void request(const std::string& name, int titleId) {
    PushOneWaitingLayer(name);
    send_message(name, {{"title_id", titleId}});
}

void learn(int titleId) {
    // The test for 0 has to come first. With no prerequisite, GetTitleLearned(0) would answer by
    // whether any title is worn.
    if (const int first = prerequisiteOf(titleId); first != 0 && !GetTitleLearned(first))
        return ShowMessage(prerequisiteText(titleId));
    // No cost means a free title, which skips the check. Holding exactly the count is enough.
    if (const auto cost = GetTitleCostData(titleId); cost && heldOf(*cost) < cost->count) return tell("M_TITLE_ERROR1");
    request("CSTitleLearnReq", titleId);
}

// The status is read at the tap, since the row may have been built before it changed. For a locked
// or a worn title nothing is sent.
void learnOrWear(int titleId) {
    if (waitsToBeLearned(titleId))
        learn(titleId);
    else if (GetTitleStatus(titleId) == TitleStatus::learned)
        request("CSTitleWearReq", titleId);
}

void onLearned(const Message&) {
    tell("M_TITLE_LEARNSUCCESS");
    SendQueryTitleReq();
}

// Two records hold the worn title: the first query renews the one in TalentMgr, the second the
// host's.
void onWorn(const Message&) {
    tell("M_TITLE_EQUIPSUCCESS");
    SendQueryTitleReq();
    SendUserInfoReqTitle();
}

class TitleLayer : public Screen {
public:
    static const ScreenStyle style;

    void showStatus() {
        const std::vector<int> talentTitles = titlesOn(kTalentSheet);
        // The counter shows how much the hero holds of the material that the first talent title
        // costs. It reads 0 when the sheet is empty or that title is free.
        const auto material = talentTitles.empty() ? std::nullopt : GetTitleCostData(talentTitles.front());
        label("resNum1").setString(std::to_string(material ? heldOf(*material) : 0));
        // The marks come from the tables and not from rows_, so the sheet that is not on show gets
        // its mark as well.
        setMark(button("sheetBtn1"), std::ranges::any_of(talentTitles, waitsToBeLearned));
        setMark(button("sheetBtn2"), std::ranges::any_of(titlesOn(kOtherSheet), waitsToBeLearned));
        for (const TitleRow& row : rows_) row.showStatus();
    }

private:
    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        onTap("checkTotalBtn", [this] { showDetails(std::nullopt); });
        onTap("sheetBtn1", [this] { switchTo(kTalentSheet); });
        onTap("sheetBtn2", [this] { switchTo(kOtherSheet); });
        onTap("hideBtn", [this] { setVisible("detailLayer", false); });
        setVisible("detailLayer", false);
        // The rows must exist before showStatus, which also sets what their buttons show.
        showSheet(kTalentSheet);
        showStatus();
        addMsgCallBack("CSTitleLearnRsp", onLearned);  // both stay for the run
        addMsgCallBack("CSTitleWearRsp", onWorn);
    }

    void showSheet(int sheet) {
        for (const int each : {kTalentSheet, kOtherSheet})
            button(numbered("sheetBtn", each)).setSelected(each == sheet);
        UIScrollList& titles = list("titleScrollList");
        titles.scrollToStart();
        // The list's children and rows_ have to go together, as each TitleRow keeps pointers to
        // nodes inside the list.
        titles.clearChildrens();
        rows_.clear();
        for (const int titleId : titlesOn(sheet)) {
            // This reference lasts only until the next emplace_back, which may move the rows. The
            // tap handlers therefore capture the id and not the row.
            const TitleRow& added = rows_.emplace_back(titles, titleId);
            onTap(added.attributeButton(), added.row().ifInView([this, titleId] { showDetails(titleId); }));
            onTap(added.actionButton(), added.row().ifInView([titleId] { learnOrWear(titleId); }));
        }
    }

    // The new rows get their status with the reply.
    void switchTo(int sheet) {
        showSheet(sheet);
        SendQueryTitleReq();
        PushOneWaitingLayer("CSTitleReq");
    }

    // none: the totals of all learned titles
    void showDetails(std::optional<int> titleId) {
        setVisible("detailLayer", true);
        setVisible("detailTitlePic", titleId.has_value());
        if (titleId) picture("detailTitlePic").setSprite(GetTitleIconById(*titleId));
        label("detailText").setString(localized(titleId ? "M_TITLE_ADDATTRIBUTE" : "M_TITLE_ALLATTRIBUTE"));

        const TalentAttributes values = titleId ? GetAttrTableByTitleId(*titleId) : GetTitleTotalAttrTable();
        std::vector<std::string> lines;
        // A single title lists all six values, zeros included, while the totals leave zeros out.
        for (int index = 1; index <= kTalents; ++index)
            if (!titleId || values[index - 1] != 0) lines.push_back(GetTalentAttrStr(index, values[index - 1]));
        // Padding with empty texts clears lines left from an earlier view. Totals with two values
        // give two lines and four blank ones.
        lines.resize(kTalents);
        for (int line = 1; line <= kTalents; ++line) label(numbered("detailAttr", line)).setString(lines[line - 1]);
    }

    std::vector<TitleRow> rows_;
};

const ScreenStyle TitleLayer::style{
    .tag = UITagTable::TitleLayer, .file = "TitleLayer", .layout = "TitleLayer", .zOrder = 10};

const Route route{UITagTable::TitleLayer, [] { openScreen<TitleLayer>(); }};
}  // namespace

void RefreshTitleLayerStatus() {
    if (auto screen = findScreen<TitleLayer>()) screen->showStatus();
}
