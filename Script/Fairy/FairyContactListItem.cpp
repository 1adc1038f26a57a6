/*
 * Builds one row of the fetter list, stretched to the height of its text. The text has to be laid
 * out first: its height gives labelScale, which then sizes the list entry, stretches the
 * backgrounds and decides how far the heading moves.
 */
#include "Script/Fairy/FairyContactListItem.h"

#include "Script/Common/Drawing.h"
#include "Script/Common/ItemSlot.h"
#include "Script/Common/Row.h"
#include "Script/Common/Texts.h"
#include "Script/CommonDefine.h"
#include "Script/Equipment/TipColor.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/Fairy/FairyConfigTable.h"
#include "Script/Fairy/hangingText.h"

namespace {
constexpr float MINSCALE = 0.45f;  // of a row's height, so that the icon fits

void moveUp(Node* node, float distance) {
    if (node) node->setPosition({node->getPosition().x, node->getPosition().y + distance});
}

// The lines hang down from the node's origin.
struct FetterBlock {
    Node* labelNode = Node::create();
    float height = 0;
};

FetterBlock createLabelNode(const PlayerFairyInfo& fairy, float width) {
    constexpr int kTextSize = 20;
    constexpr float kGap = 10;
    FetterBlock block;
    // block.height is both the total so far and the depth at which the next line starts. Two lines
    // of height 24 with a gap of 10 start at 0 and -34 and leave a height of 68, since the gap
    // after the last line counts too.
    auto addLine = [&](std::string text, Color3 color, float gap) {
        const Point corner{-width / 2, -block.height};
        block.height +=
            addHangingText(*block.labelNode, corner, std::move(text), {kTextSize, color, width}).height + gap;
    };
    const std::vector<int>& fetters = getFairyBasicInfo(fairy.fairyId).getFetterTable();
    if (fetters.empty()) addLine(localized("M_FAIRY_NOLINK"), TipColorWhite, 0);
    // Every fetter the companion owns is listed; green marks those that its record holds in
    // fairyFetters.
    for (int id : fetters)
        addLine(getFetterNameById(id) + ":" + getFetterDescribeById(id),
                fairy.fairyFetters.contains(id) ? TipColorGreen : TipColorWhite, kGap);
    return block;
}
}  // namespace

void addFairyContactListItem(UIScrollList& list, const PlayerFairyInfo& fairy) {
    const Size frame = frameSize(KUI_BIN, "map_ui_FRAME_FAIRY_CONTACT_FRAME");
    const Size text = frameSize(KUI_BIN, "map_ui_FRAME_FAIRY_CONTACT_TEXT_ALL");
    const FetterBlock fetters = createLabelNode(fairy, text.width);
    // With a text area 200 high, 300 of text gives 1.5, while 60 gives 0.3 and is raised to
    // MINSCALE. A frame without height gives 1, which avoids dividing by zero.
    const float labelScale = std::max(MINSCALE, text.height > 0 ? fetters.height / text.height : 1);

    Node* baseNode = Node::create();
    const Row row(*baseNode, KUI_BIN, "map_ui_FRAME_FAIRY_CONTACT_FRAME");
    list.AddBaseItem({frame.width, frame.height * labelScale}, baseNode)->getCurrentNode()->setTag(fairy.pos);
    for (const char* name : {"map_ui_FRAME_FAIRY_CONTACT_BACKGROUND3", "map_ui_FRAME_FAIRY_CONTACT_BACKGROUND4"})
        if (Sprite* background = row.picture(name)) background->setScale(1, labelScale);

    const FairyBasicInfo& kind = getFairyBasicInfo(fairy.fairyId);
    const Row heading = row.cell();
    // Half of what the background gains in height: at 100 high and a scale of 1.5 the heading
    // rises by 25, and below a scale of 1 it sinks.
    moveUp(heading.node(), frameSize(KUI_BIN, "map_ui_FRAME_FAIRY_CONTACT_BACKGROUND3").height * (labelScale - 1) / 2);
    heading.picture("map_ui_FRAME_FAIRY_CONTACT_NAME1_EN");
    heading.label("map_ui_FRAME_FAIRY_CONTACT_NAME1_TEXT_EN", kind.name,
                  {.size = 18, .color = fairyQualityColor(kind.quality)});

    row.picture("map_ui_FRAME_FAIRY_CONTACT_ICON1_FRAME");
    row.picture("map_ui_FRAME_FAIRY_CONTACT_ICON1", fairy.icon());
    row.put("map_ui_FRAME_FAIRY_CONTACT_TEXT_ALL", fetters.labelNode);
    // The shift adds to the node's present position, so it has to follow put.
    moveUp(fetters.labelNode, fetters.height / 2);  // from its top edge to its middle
}
