/*
 * Shows the companions of the game's table in a grid six wide, split over four sheets by quality.
 * Changing the sheet computes its ids, adds places if the grid is too small, then refills the
 * needed places and hides the others. Places are never removed, so the grid is as large as the
 * longest sheet shown so far. Rare companions that the player hasn't collected appear without name
 * or picture, and a tap on them gives only a hint.
 */
#include "Script/FairyLayer/FairyCollectionLayer.h"

#include <algorithm>

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/FairyLayer/FairyInfoLayer.h"
#include "Script/GameConfig/FairyTables.h"

namespace {
constexpr int kSheets = 4, kColumns = 6;
constexpr int kOwnedMarkTag = 5000;
constexpr const char* kRowFrame = "map_ui_FRAME_FAIRY_DATABASE_FRAME_ALL";

RunState<bool> returnsToExchange;  // only the close button uses it up: it outlasts other ways of closing

// Sheet 1 has quality 4 and above; sheets 2 to 4 have quality 3, 2 and 1.
bool isOnSheet(int quality, int sheet) { return sheet == 1 ? quality >= 4 : quality == 5 - sheet; }

std::vector<int> fairysOfSheet(int sheet) {
    std::vector<int> ids;
    for (const Table::Row row : fairys)
        if (isOnSheet(getFairyQualityById(row.key()), sheet)) ids.push_back(row.key());
    // Rising quality, with table order kept among equals. It matters on sheet 1 alone, since the
    // others hold a single quality.
    std::ranges::stable_sort(ids, {}, getFairyQualityById);
    return ids;
}

// Quality 8 and above stays hidden until the companion is collected; 7 and below is open to
// everyone.
bool isSecret(int fairyId) {
    constexpr int kHighestOpenQuality = 7;
    return getFairyQualityById(fairyId) > kHighestOpenQuality && !checkCollectionFairyStatus(fairyId);
}

// Frames repeat in every row: places 0 to 5 use numbers 1 to 6, and place 6 starts again at 1.
std::string frameOfPlace(size_t index) { return numbered("map_ui_FRAME_FAIRY_DATABASE_FRAME", index % kColumns + 1); }

class FairyCollectionLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    // A place of the grid. The sheets share them: one that a sheet doesn't need is hidden.
    struct Place {
        // `whole` carries the button and is shown or hidden; `content` lies inside it and is
        // emptied at each refill, which leaves the button alone.
        Row whole, content;
    };

    void InitLayer() override {
        onTap("closeBtn", [this] {
            destroy();
            if (std::exchange(*returnsToExchange, false)) showUILayerByTag(UITagTable::FairyExchangeLayer, true);
        });
        for (int sheet = 1; sheet <= kSheets; ++sheet)
            onTap(numbered("sheetBtn", sheet), [this, sheet] { showSheet(sheet); });
        showSheet(1);
    }

    void showSheet(int sheet) {
        for (int other = 1; other <= kSheets; ++other) button(numbered("sheetBtn", other)).setSelected(other == sheet);
        list("contentScrollList").scrollToStart();
        shown_ = fairysOfSheet(sheet);
        while (places_.size() < shown_.size()) addPlace();
        // Runs over the places, not the companions, so that leftovers get hidden. With 20 places
        // and 14 companions, 0 to 13 are filled and 14 to 19 disappear.
        for (size_t index = 0; index < places_.size(); ++index) {
            places_[index].whole.node()->setVisible(index < shown_.size());
            if (index < shown_.size()) showFairy(places_[index].content, frameOfPlace(index), shown_[index]);
        }
        fitListToSheet();
    }

    void addPlace() {
        const size_t index = places_.size();
        // Places 0, 6, 12 and so on open a new row; the five after each go into the row kept in
        // lastRow_.
        if (index % kColumns == 0) lastRow_.emplace(list("contentScrollList"), KUI_BIN, kRowFrame);
        const Row whole = lastRow_->cell();
        const std::string frame = frameOfPlace(index);
        // The handler keeps the place's index, not a companion, because the place holds a
        // different one on each sheet. shown_ is read at the tap.
        onTap(whole.button(numbered("fairy", index + 1), frame, {.normal = frame, .touchPriority = -133}),
              whole.ifInView([this, index] { showInfo(shown_.at(index)); }));
        places_.push_back({whole, whole.cell()});
    }

    static void showFairy(const Row& content, const std::string& frame, int fairyId) {
        const FairyBasicInfo& fairy = getFairyBasicInfo(fairyId);
        const bool secret = isSecret(fairyId);
        // The place may still hold the picture, name and mark of another sheet's companion.
        content.clear();
        content.picture(frame + "_ICON", secret ? frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_FAIRY_UNLOCK")
                                                : fairy.getFairyIcon());
        content.label(frame + "_NAME", secret ? "???" : fairy.name,
                      {18, fairyQualityColor(fairy.quality), Align::centre});
        if (!checkCollectionFairyStatus(fairyId)) return;
        Sprite* ownedMark = frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_FAIRY_ALREADYGOT");
        if (content.put(frame + "_ALREADYGOT", ownedMark)) ownedMark->setTag(kOwnedMarkTag);
    }

    // The list keeps the rows of a longer sheet, and must not scroll on to them.
    void fitListToSheet() {
        constexpr float kRowGap = 5;
        const Size row = frameSize(KUI_BIN, kRowFrame);
        // Rounds up to whole rows: 12 companions need 2, 13 need 3, and an empty sheet 0.
        const auto rows = static_cast<float>((shown_.size() + kColumns - 1) / kColumns);
        list("contentScrollList").setContentSize({row.width * uiScale(), (row.height + kRowGap) * rows * uiScale()});
    }

    static void showInfo(int fairyId) {
        if (isSecret(fairyId)) return tell("FAIRY_LOCK_HINT");
        ShowFairyInfoLayer(fairyId);
    }

    std::vector<int> shown_;
    std::vector<Place> places_;
    std::optional<Row> lastRow_;
};

const ScreenStyle FairyCollectionLayer::style{.tag = UITagTable::FairyCollectionLayer,
                                              .file = "FairyCollectionUI",
                                              .layout = "FairyCollectionUI",
                                              .zOrder = 19,
                                              .onStack = true,
                                              .hidesChat = true,
                                              .showsChatAfter = kByAnyWay};

const Route route{UITagTable::FairyCollectionLayer, CreateFairyCollectionLayer};
}  // namespace

void CreateFairyCollectionLayer() { openScreen<FairyCollectionLayer>(); }

void showFairyCollectionFromExchange() {
    *returnsToExchange = true;
    showUILayerByTag(UITagTable::FairyCollectionLayer, true);
}

BRIDGE_FUNCTION(CreateFairyCollectionLayer);
