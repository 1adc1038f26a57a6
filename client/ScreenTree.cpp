/*
 * Lists the visible nodes of the running scene and gives the controls among them paths that a
 * script can use. collect walks the tree and writes a flat list, each parent before its children,
 * with a depth that stands for the nesting. Lookups search this list, branch cuts a part out of
 * it, and describeAll prints it. The list is built anew for each lookup and holds plain node
 * pointers, so a Seen should not be kept after the screens change.
 */
#include "client/ScreenTree.h"

#include <algorithm>
#include <map>
#include <optional>

#include "Script/GameConfig/uiTagDefine.h"
#include "client/ClientError.h"
#include "host/engine/TableView.h"
#include "host/services/Dialogs.h"
#include "host/services/ScreenStack.h"
#include "host/ui/Layout.h"
#include "host/ui/ScrollList.h"
#include "host/ui/Widgets.h"

namespace {
std::string numbered(const std::string& name, int number) { return name + "[" + std::to_string(number) + "]"; }

// A layout or a row: within it, each name leads to one control.
struct Scope {
    std::string layout, prefix;
    Node* row = nullptr;
    // Counted per scope, so the same name may return in another layout or row without a number.
    std::map<std::string, int> uses = {};

    // Of several with the same name, all but the first are numbered.
    std::string distinct(const std::string& name) {
        // Three controls named ok become ok, ok[1] and ok[2].
        const int earlier = uses[name]++;
        return earlier ? numbered(name, earlier) : name;
    }
};

// The control around a node; those without a name go by its path and their number in it.
struct Holder {
    std::string path;
    bool isList = false;
    // Counts from 0, unlike repeated names: the first unnamed control in panel is panel[0].
    int unnamed = 0;
};

std::vector<Node*> childrenOf(Node* node) {
    // A copy, so sorting it leaves the node's own order alone.
    std::vector<Node*> children = node->getChildren();
    if (dynamic_cast<TableView*>(node))  // it reuses its cells in any order
        std::ranges::stable_sort(children, {}, [](Node* child) {
            auto* cell = dynamic_cast<TableCell*>(child);
            // Children that are no cells come before the rows and keep their order among
            // themselves.
            return cell ? cell->getIndex() : -1;
        });
    return children;
}

// A node that is neither a cell, a control nor a table keeps an empty path: it can't be looked up,
// and collect goes through it without a new level.
void giveName(Seen& seen, Scope& scope, Holder& holder) {
    const Control* control = seen.control();
    if (auto* cell = dynamic_cast<TableCell*>(seen.node)) {
        // The row number and not the position among the children, so table[7] stays row 7 however
        // the table is scrolled.
        seen.path = seen.name = numbered(holder.path, cell->getIndex());
    } else if (control && control->name().empty()) {
        seen.path = seen.name = numbered(holder.path, holder.unnamed++);
    } else if (control || dynamic_cast<TableView*>(seen.node)) {
        seen.name = scope.distinct(control ? control->name() : "table");
        seen.path = scope.prefix + seen.name;
    }
}

void collect(Node* parent, Scope& scope, Holder& holder, int depth, std::vector<Seen>& all) {
    for (Node* node : childrenOf(parent)) {
        // Leaves out everything below the hidden node as well.
        if (!node->isVisible()) continue;
        Seen seen{node, depth, scope.layout, "", "", scope.row};
        giveName(seen, scope, holder);
        // The holder is handed down through nodes without a path, so a row need not be a direct
        // child of its list.
        const bool isRow = !seen.path.empty() && holder.isList;
        // Set before the Seen is copied into the list; a row counts as its own row.
        if (isRow) seen.row = node;
        all.push_back(seen);
        if (auto* layout = dynamic_cast<Layout*>(node->getCompanion())) {
            // A layout starts afresh: no prefix, no row, and names counted from the beginning.
            Scope own{layout->name(), ""};
            Holder inside{layout->name()};
            collect(node, own, inside, depth + 1, all);
        } else if (!seen.path.empty()) {
            // Only a row uses this new scope: title in list[3] gets the path list[3]/title. Inside
            // any other control the names still count in the outer scope, so its path does not go
            // before theirs.
            Scope own{scope.layout, seen.path + "/", node};
            Holder inside{seen.path, dynamic_cast<UIScrollList*>(seen.control()) || dynamic_cast<TableView*>(node)};
            collect(node, isRow ? own : scope, inside, depth + 1, all);
        } else {
            // The same depth and holder, so a mere container adds neither an indent nor a part of
            // a path.
            collect(node, scope, holder, depth, all);
        }
    }
}

// Of several that fit: the first in the layout that lies in front.
std::vector<Seen>::const_iterator search(const std::vector<Seen>& all, const std::string& wanted) {
    auto found = all.end();
    for (auto seen = all.begin(); seen != all.end(); ++seen) {
        if (seen->path.empty()) continue;
        std::string_view within = wanted;
        // The layout's name may stand before the path to choose among layouts; it is cut off for
        // the comparison with this entry.
        if (within.starts_with(seen->layout + "/")) within.remove_prefix(seen->layout.size() + 1);
        if (within != seen->path && within != seen->name) continue;
        // A full path beats a mere name in the same layout: for "title", a control with just that
        // path replaces list[0]/title found earlier.
        const bool isCloser = found != all.end() && within == seen->path && within != found->path;
        // A hit in another layout than the last one replaces it, as later nodes lie in front;
        // within one layout the first stays.
        if (found == all.end() || found->layout != seen->layout || isCloser) found = seen;
    }
    return found;
}

// The iterator points into the caller's list, which must outlive it.
std::vector<Seen>::const_iterator find(const std::vector<Seen>& all, const std::string& wanted) {
    const auto found = search(all, wanted);
    if (found == all.end()) throw ClientError("no control " + wanted + " is to be seen");
    return found;
}

std::vector<Seen> branch(const std::string& path) {
    const std::vector<Seen> all = seenNodes();
    const auto top = find(all, path);
    // Everything deeper that follows the top belongs to it: of the depths 2, 3, 4, 3, 2 the first
    // four are taken.
    return {top, std::find_if(top + 1, all.end(), [&](const Seen& seen) { return seen.depth <= top->depth; })};
}

std::string textOf(const Seen& seen) {
    if (auto* label = dynamic_cast<Label*>(seen.control())) return label->text();
    if (auto* button = dynamic_cast<Button*>(seen.control())) return button->text();
    if (auto* label = dynamic_cast<RIDUD::UILabelTTF*>(seen.node)) return label->text();
    if (auto* number = dynamic_cast<NumberLabel*>(seen.node)) return number->digits();
    std::string text;
    // A rich text is split into runs, which are joined without a gap. Any other node ends with an
    // empty text.
    if (auto* html = dynamic_cast<HtmlNode*>(seen.node))
        for (const HtmlNode::Run& run : html->runs()) text += run.text;
    return text;
}

std::optional<Color3> colorOf(const Seen& seen) {
    if (auto* label = dynamic_cast<Label*>(seen.control())) return label->color();
    if (auto* label = dynamic_cast<RIDUD::UILabelTTF*>(seen.node)) return label->color();
    return std::nullopt;
}

// Backgrounds say nothing, and a control's own pictures are in its line.
bool tellsSomething(const Sprite* sprite) {
    for (const char* background : {"Background", "BACKGROUND", "_BG"})
        if (sprite->picture().find(background) != std::string::npos) return false;
    // A picture's own sprite is left out, and so is one that a button is drawn with. The button is
    // found two steps up: the sprite's parent is the menu item, and that one's parent belongs to
    // the button.
    Node* holder = sprite->getParent();
    if (auto* picture = dynamic_cast<Picture*>(holder->getCompanion())) return picture->sprite() != sprite;
    auto* item = dynamic_cast<MenuItem*>(holder);
    auto* button = item ? dynamic_cast<Button*>(item->getParent()->getCompanion()) : nullptr;
    return !button || !button->isDrawnWith(sprite);
}

std::string screenNameOf(const Node* layer) { return std::string(UITagTable::nameOf(layer->getTag())); }

std::string indented(int depth, const std::string& line) {
    return std::string(static_cast<size_t>(depth) * 2, ' ') + line + "\n";
}

std::string describeAll(const std::vector<Seen>& all) {
    std::string lines;
    for (const Seen& seen : all) {
        std::string line = seen.describe();
        // An empty description leaves out this node's line alone; its children are entries of
        // their own.
        if (line.empty()) continue;
        if (!seen.path.empty()) line = seen.path + ": " + line;
        // A node without a colour and a label in the default colour look the same here: neither
        // gets a note.
        if (const Color3 color = colorOf(seen).value_or(Color3{}); color != Color3{})
            line += " (colour " + std::to_string(color.r) + " " + std::to_string(color.g) + " " +
                    std::to_string(color.b) + ")";
        // Noted once on the row's own line, not on everything inside the row.
        if (seen.row == seen.node && seen.isOutOfView()) line += " (out of view)";
        // The indent counts from the first entry. No later one is less deep, neither in the whole
        // list nor in a branch, so it can't be negative.
        lines += indented(seen.depth - all.front().depth, line);
    }
    return lines;
}

std::string describeDialogs() {
    std::string lines;
    for (const Dialog& dialog : Dialog::open()) {
        lines += "dialog \"" + dialog.text + "\"" + (dialog.tip.empty() ? "" : " tip \"" + dialog.tip + "\"") + "\n";
        for (const Dialog::Choice& choice : dialog.choices)
            lines += indented(1, choice.name + ": button \"" + choice.text + "\"");
    }
    return lines;
}

std::string describeStack() {
    std::string names;
    for (const Layer* layer : screenStack()) {
        const std::string name = screenNameOf(layer);
        names += (names.empty() ? "" : ", ") + (name.empty() ? "a layer without a name" : name);
    }
    return names.empty() ? "" : "stack: " + names + "\n";
}
}  // namespace

// The kinds are tried in turn and the first that fits decides, so a control describes itself
// whatever its node is. An empty result means there is nothing to tell.
std::string Seen::describe() const {
    if (const Control* own = control()) return own->describe();
    if (auto* own = dynamic_cast<Layout*>(node->getCompanion())) {
        // The screen's name comes from the tag of the node that holds the layout.
        const std::string screen = screenNameOf(node->getParent());
        return (screen.empty() ? "" : screen + ", ") + "layout " + own->name();
    }
    if (auto* table = dynamic_cast<TableView*>(node)) return "table of " + std::to_string(table->rowCount());
    if (dynamic_cast<TableCell*>(node)) return "cell";
    if (auto* sprite = dynamic_cast<Sprite*>(node)) return tellsSomething(sprite) ? "picture " + sprite->picture() : "";
    const std::string text = textOf(*this);
    return text.empty() ? "" : '"' + text + '"';
}

bool Seen::isOutOfView() const {
    // Outside a row, or in a row that is no control, such as a table's cell, the loop does not
    // start and the answer is false.
    auto* item = row ? dynamic_cast<Control*>(row->getCompanion()) : nullptr;
    for (Node* around = item ? row->getParent() : nullptr; around; around = around->getParent())
        if (auto* list = dynamic_cast<UIScrollList*>(around->getCompanion()))
            return std::ranges::count(list->items(), item) > 0 && !list->checkChildInView(item);
    return false;
}

std::vector<Seen> seenNodes() {
    std::vector<Seen> all;
    Scope noLayout;
    Holder noControl;
    // Without a running scene the list stays empty; lookups then throw, and isSeen gives false.
    if (Scene* scene = Display::getRunningScene()) collect(scene, noLayout, noControl, 0, all);
    return all;
}

bool isSeen(const std::string& path) {
    const std::vector<Seen> all = seenNodes();
    return search(all, path) != all.end();
}

// The temporary list lives until the end of the statement, long enough to copy the Seen out of it.
Seen findSeen(const std::string& path) { return *find(seenNodes(), path); }

std::string describeScreens() {
    // The dialogs and the stack are not part of the node list, so they are added after it, and the
    // keys that keep the overlay busy come last.
    std::string lines = describeAll(seenNodes()) + describeDialogs() + describeStack();
    for (const std::string& key : WaitingLayerManager::Get()->keys()) lines += "busy: " + key + "\n";
    return lines;
}

std::string describeControl(const std::string& path) { return describeAll(branch(path)); }

// Takes in the control itself and all below it, in the order of the tree; throws if the path is
// not to be seen.
std::vector<std::string> textsIn(const std::string& path) {
    std::vector<std::string> texts;
    for (const Seen& seen : branch(path))
        if (std::string text = textOf(seen); !text.empty()) texts.push_back(std::move(text));
    return texts;
}

Color3 colorOfLabel(const std::string& path) {
    // A label in the default colour still returns it; the error is for nodes that have no text
    // colour to read.
    if (auto color = colorOf(findSeen(path))) return *color;
    throw ClientError(path + " is no label");
}
