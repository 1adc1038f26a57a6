/*
 * Appends the server's announcements to a scroll list, each as a title on a picture followed by
 * its text. Both entry points share the title and the drawing of a run; they differ in whether
 * runs are joined into paragraphs or get a row each. A text node goes through beginText, addRun
 * and `finish` before insertText, which reads its size.
 */
#include "Script/Announcements.h"

#include "Script/Common/Drawing.h"
#include "Script/CommonDefine.h"
#include "host/ui/ScrollList.h"
#include "host/ui/Widgets.h"
#include "runtime/protobuf/Message.h"

namespace {
// The centre is taken from the row's size, so the row must be sized before the child is added.
void addCentred(Node* row, Node* child) {
    child->setPosition(centreOf(*row));
    row->addChild(child);
}

// When the frame is missing the row comes back without a picture or a size of its own, so a title
// can still be put on it.
Node* pictureRow(const char* frame) {
    Node* row = Node::create();
    if (Sprite* picture = frameIfAny(KUI_BIN, frame)) {
        row->setContentSize(picture->getContentSize());
        addCentred(row, picture);
    }
    return row;
}

void insert(UIScrollList& list, Node* row) { list.AddBaseItem(row->getContentSize(), row); }

// The list's width is divided by the UI scale: a list 600 wide at scale 2 gives a text 300 wide.
HtmlNode* beginText(const UIScrollList& list) {
    HtmlNode* text = HtmlNode::create(list.getContentSize().width / uiScale());
    text->begin();
    return text;
}

void addRun(HtmlNode* text, const Message& run) {
    auto number = [&](FieldName field) { return static_cast<int>(run.number(field)); };
    text->addLabel(run.text("text"), number("fontsize"), KJLinXin, {number("red"), number("green"), number("blue")});
}

// Centres the text across the list and keeps the height at which AddBaseItem placed it.
void insertText(UIScrollList& list, HtmlNode* text) {
    Node* row = list.AddBaseItem(text->getContentSize(), text)->getCurrentNode();
    row->setPosition({list.getContentSize().width / 2, row->getPosition().y});
}

void insertTitle(UIScrollList& list, const std::string& title, int fontSize) {
    Node* row = pictureRow("map_ui_FRAME_NOTICE2_FRAME_TITLE");
    addCentred(row, RIDUD::UILabelTTF::create(title, KJLinXin, fontSize));
    insert(list, row);
}

// Runs gather in one text until a run of font size 0 closes it; that run's own text is not drawn.
// Sizes 20, 20, 0, 18 give two paragraphs, the first made of two runs. When the last run is a
// closing one, `hasRuns` is false at the end and no empty row follows.
void insertParagraphs(UIScrollList& list, const Message& announcement) {
    HtmlNode* text = beginText(list);
    bool hasRuns = false;
    for (const Message& run : announcement.messages("context")) {
        if (run.number("fontsize") != 0) {
            addRun(text, run);
            hasRuns = true;
            continue;
        }
        text->finish();
        // Two closing runs in a row, or one at the start, leave a text without a size, which gets
        // no row.
        if (const Size size = text->getContentSize(); size.width > 0 && size.height > 0) insertText(list, text);
        text = beginText(list);
        hasRuns = false;
    }
    text->finish();
    if (hasRuns) insertText(list, text);  // the last paragraph stays even when its runs are empty
}

// Font size 0 has no special meaning here: such a run gets its row like the others.
void insertRuns(UIScrollList& list, const Message& announcement) {
    for (const Message& run : announcement.messages("context")) {
        HtmlNode* text = beginText(list);
        addRun(text, run);
        text->finish();
        insertText(list, text);
    }
}

void insertCutline(UIScrollList& list) { insert(list, pictureRow("map_ui_FRAME_NOTICE2_FRAME_CUTLINE")); }
}  // namespace

void drawAnnouncements(UIScrollList& list, const Message& reply, int titleSize) {
    for (const Message& announcement : reply.messages("content")) {
        insertTitle(list, announcement.text("title"), titleSize);
        insertParagraphs(list, announcement);
        insertCutline(list);
    }
}

void drawLoginAnnouncements(UIScrollList& list, const Message& reply, int titleSize) {
    for (const Message& announcement : reply.messages("content")) {
        insertTitle(list, announcement.text("title"), titleSize);
        insertRuns(list, announcement);
    }
}
