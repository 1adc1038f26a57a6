// The tip: a few lines beside what was tapped. There is one at a time, and it goes at the next touch, which passes on.
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "host/ui/Widgets.h"

class TipLine : public HtmlNode {};

// A tip is built in the order of these calls.
class TipMgr {
public:
    static TipMgr* Get();
    void createTip(Sprite* icon, Point at, int third = 0);  // the new-equipment tip passes 330
    void add(const std::string& text, Color3 color, int size);
    void add(Sprite* icon, const std::string& text, Color3 color, int size);  // a line led by an icon
    TipLine* addPart(const std::string& text, Color3 color, int size);        // opens a line of several colours
    void addPart(TipLine* line, const std::string& text, Color3 color, int size, bool last);  // last closes it
    void createStarTip();  // opens the star panel beside the tip
    void addToStarLayer(const std::string& text, Color3 color, int size);
    void setStarNum(int limit, int stars);
    void showEquipAwakeInfo();  // awakening lines of the equipment shown
    void addNodeDone();         // shows the tip; always last

    // ---- only in the stand-in

    // A tap closes the tip first and runs the function then.
    void setButton(const std::string& name, std::function<void()> run, const std::string& text, bool shown);
    void close();
    bool isOpen() const { return layer_ && layer_->isVisible(); }
    std::vector<std::string> lines() const;         // of the open tip, the star panel's too
    Color3 colorOf(const std::string& part) const;  // of the first part with that text; white without one

private:
    TipLine* addLine(Node* panel, const std::string& text, Color3 color, int size);

    Weak<Layer> layer_;
    Weak<Node> body_, starPanel_;
    std::vector<Weak<TipLine>> lines_;
};
