/*
 * Shows one cell per feature and keeps track of the selected one. The table asks for cells as it
 * needs them, and tableCellAtIndex dresses a new or reused cell from the feature's row, the hero's
 * level and curCell_. A touch moves the highlight and then calls onSelected_, whose receiver reads
 * curCell(). Cell indexes start at 0 and feature keys at 1, so the code converts between them by
 * one.
 */
#include "Script/FunctionPreview/FeatureStrip.h"

#include "Script/Common/Kit.h"
#include "Script/Common/SceneNodes.h"
#include "Script/GameConfig/ShopTables.h"

namespace {
enum CellPart { kHighlight = 1, kOpenMark, kIconHolder, kLevelLabel, kLockMark };  // tags in the scene file
// The tag of the scene within the cell; it doesn't clash with kHighlight, which is looked up one
// level deeper.
constexpr int kSceneTag = 1;

TableCell* createCell() {
    TableCell* cell = TableCell::create();
    SceneOwner nobody;  // the cell has no buttons, and its parts go by their tags
    cell->addChild(loadSceneFile("ccbi/SingleFunctionPreview_Lua", &nobody), 0, kSceneTag);
    return cell;
}

template <class T = Node>
T& partOf(const TableCell& cell, CellPart part) {
    const Node* scene = cell.getChildByTag(kSceneTag);
    return sceneNode<T>(scene ? scene->getChildByTag(part) : nullptr, numbered("a feature cell's part ", part));
}

// The frame's name decides which sheet it comes from. Features that aren't open yet get a grey
// icon; a frame that isn't found stays null and is not greyed.
Sprite* iconOf(Table::Row feature, bool open) {
    const std::string frame(feature.text("Task_LookFace"));
    const bool onSecondSheet = frame.find("map_ui_system_icon2_FRAME") != frame.npos;
    Sprite* icon = frameOf(onSecondSheet ? kSecondIconSheet : KICON_BIN, frame);
    return icon && !open ? graylightWithCCSprite(icon) : icon;
}
}  // namespace

FeatureStrip::FeatureStrip(Node& holder, int heroLevel, std::function<void()> onSelected)
    : heroLevel_(heroLevel), onSelected_(std::move(onSelected)) {
    constexpr int kTouchPriority = -140;
    // The table keeps this object as its data source, so the strip must stay at its address while
    // the table is in use.
    TableView* table = TableView::create(this, holder.getContentSize(), true);
    table->setBounceable(false);
    table->setTouchPriority(kTouchPriority);
    holder.addChild(table);
}

int FeatureStrip::numberOfCellsInTableView(TableView*) { return Function_Preview.rowCount(); }

TableCell* FeatureStrip::tableCellAtIndex(TableView* table, int index) {
    // A reused cell still shows its former feature, so each part below is set in both cases, shown
    // or hidden.
    TableCell* cell = table->dequeueCell();
    if (!cell) cell = createCell();
    const Table::Row feature = Function_Preview[index + 1];
    // The first cell gets neither lock nor open mark, whatever the level.
    const bool open = heroLevel_ >= feature.number("Open"), first = index == 0;
    partOf<RIDUD::UILabelTTF>(*cell, kLevelLabel).setString(localized("Open", feature.number("Open")));
    putAtCentre(partOf(*cell, kIconHolder), iconOf(feature, open), 0, kIconHolder);
    partOf(*cell, kHighlight).setVisible(feature.key() == curCell_);
    partOf(*cell, kLockMark).setVisible(!first);  // the open mark covers it
    partOf(*cell, kOpenMark).setVisible(!first && open);
    return cell;
}

void FeatureStrip::tableCellTouched(TableView* table, TableCell* cell) {
    // The old highlight goes first, so touching the selected cell again leaves it lit. With
    // curCell_ 1 and a touch on index 4, cell 0 goes dark, cell 4 lights up and curCell_ becomes
    // 5. An old cell that isn't there now is skipped, since tableCellAtIndex sets its highlight
    // when it is next built.
    if (const TableCell* before = table->getCell(curCell_ - 1)) partOf(*before, kHighlight).setVisible(false);
    partOf(*cell, kHighlight).setVisible(true);
    // Set before onSelected_, which would otherwise show the former feature.
    curCell_ = cell->getIndex() + 1;
    onSelected_();
}
