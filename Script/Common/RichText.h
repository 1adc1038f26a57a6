// Texts that wrap at a width and may change their colour on the way.
#pragma once
#include <initializer_list>
#include <string>

#include "Script/Common/Drawing.h"
#include "Script/CommonDefine.h"
#include "host/ui/ScrollList.h"
#include "host/ui/Widgets.h"

struct TextRun {
    std::string text;
    Color3 color = kWhite;
};

inline HtmlNode& richText(float width, int fontSize, std::initializer_list<TextRun> runs) {
    HtmlNode& node = *HtmlNode::create(width);
    node.begin();
    for (const TextRun& run : runs) node.addLabel(run.text, fontSize, KJLinXin, run.color);
    node.finish();
    return node;
}

// Appends the text as an item that is as wide as the list.
inline void addTextLine(UIScrollList& list, int fontSize, std::initializer_list<TextRun> runs) {
    const float width = list.getViewSize().width / uiScale();
    HtmlNode& line = richText(width, fontSize, runs);
    list.AddBaseItem({width, line.getContentSize().height}, &line);
}
