/*
 * Turns server messages into coloured runs of text and those into a line of labels. An
 * announcement names a template from the Marquee table, whose places are filled with players,
 * items, companions, numbers or localized texts; an advertisement carries its runs with it.
 * createNode then lays the runs side by side for the band.
 */
#include "Script/Marquee/MarqueeMessage.h"

#include <algorithm>
#include <map>

#include "Script/Common/ItemSlot.h"
#include "Script/CommonDefine.h"
#include "Script/GameConfig/FairyTables.h"
#include "Script/GameConfig/InterfaceTables.h"
#include "Script/GameConfig/ItemTables.h"
#include "host/ui/Widgets.h"
#include "runtime/bridge/RunState.h"
#include "runtime/protobuf/Message.h"

namespace {
using Run = MarqueeMessage::Run;

constexpr int kOperatorsNotice = 3000;  // its first player is no player but three texts: "a/b/c"
constexpr int kFontSize = 20;

// A place of a template: 1 a player, 2 an item, 3 a companion, 4 the number, else the key of a text.
struct Slot {
    std::string token;
    Color3 color;
};
using MarqueeFormat = std::vector<Slot>;
RunState<std::map<int64_t, MarqueeFormat>> formats;  // each is read once

// Whatever isn't a letter, digit or underscore separates: "1,M_WON;2" gives 1, M_WON and 2. The
// results are views into the given text, which must outlive them.
std::vector<std::string_view> words(std::string_view text) {
    constexpr std::string_view letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789_";
    std::vector<std::string_view> found;
    for (size_t from; (from = text.find_first_of(letters)) != text.npos;) {
        text.remove_prefix(from);
        found.push_back(text.substr(0, text.find_first_not_of(letters)));
        text.remove_prefix(found.back().size());
    }
    return found;
}

MarqueeFormat readFormat(Table::Row row) {
    MarqueeFormat format;
    const auto numbers = words(row.text("RGB_number"));
    auto part = [&](size_t place) { return static_cast<int>(toNumber(numbers[place])); };
    for (std::string_view token : words(row.text("text_id"))) {
        // Each token owns three numbers. The second one starts at 3 and needs numbers 3 to 5, so
        // with just five in the list it gets the default colour.
        const size_t red = 3 * format.size();
        const bool hasColor = red + 2 < numbers.size();
        format.push_back({std::string(token), hasColor ? Color3{part(red), part(red + 1), part(red + 2)} : Color3{}});
    }
    return format;
}

// The reference stays valid while further formats are added, as a map doesn't move its elements.
// An unknown id gives an empty format, hence an announcement without text, and isn't remembered.
const MarqueeFormat& formatOf(int64_t marqueeId) {
    static const MarqueeFormat none;
    if (auto known = formats->find(marqueeId); known != formats->end()) return known->second;
    const Table::Row row = Marquee[marqueeId];
    return row ? (*formats)[marqueeId] = readFormat(row) : none;
}

// The item's quality decides the colour; the template's colour is used only when neither table has
// the item, and then the text is empty and createNode skips it.
Run itemRun(int64_t itemId, Color3 color) {
    Table::Row row = Items[itemId];
    if (!row) row = EquipmentItems[itemId];
    if (!row) return {color, ""};
    const auto quality = static_cast<int>(row.number("Quality"));
    return {qualityColor(quality), GetLuaLocalization(row.text("Name"))};
}

std::string fairyName(int64_t fairyId) {
    const Table::Row row = fairys[fairyId];
    return row ? GetLuaLocalization(row.text("Name")) : "";
}

// The names for the places of players: the last one stands in all further places, too.
std::vector<std::string> namesIn(const Message& marquee) {
    if (marquee.number("marquee_id") != kOperatorsNotice) return {marquee.text("player1"), marquee.text("player2")};
    std::vector<std::string> texts;
    const std::string all = marquee.text("player1");
    for (std::string_view text : pieces(all, '/')) texts.emplace_back(text);
    // Fills up with empty texts or cuts off the surplus: "a/b" becomes a, b and an empty one. The
    // list is thus never empty, which announcement relies on when it takes the last name.
    texts.resize(3);
    return texts;
}
}  // namespace

MarqueeMessage MarqueeMessage::announcement(const Message& marquee) {
    MarqueeMessage message{.priority = static_cast<int>(marquee.number("priority")), .text = {}};
    const auto names = namesIn(marquee);
    size_t name = 0;
    // With the names A and B, the tokens 1, 2, 1, 1 give A, the item, B and B again. Items and
    // companions are both looked up by item_id.
    for (const auto& [token, color] : formatOf(marquee.number("marquee_id"))) {
        if (token == "1")
            message.text.push_back({color, names[std::min(name++, names.size() - 1)]});
        else if (token == "2")
            message.text.push_back(itemRun(marquee.number("item_id"), color));
        else if (token == "3")
            message.text.push_back({color, fairyName(marquee.number("item_id"))});
        else if (token == "4")
            message.text.push_back({color, std::to_string(marquee.number("number"))});
        else
            message.text.push_back({color, GetLuaLocalization(token)});
    }
    return message;
}

MarqueeMessage MarqueeMessage::advertisement(const Message& advertising) {
    // Here opt stands in for the priority, so advertisements and announcements compete in one
    // order.
    MarqueeMessage message{.priority = static_cast<int>(advertising.number("opt")), .text = {}};
    for (const Message& run : advertising.messages("content")) {
        auto part = [&](FieldName field) { return static_cast<int>(run.number(field)); };
        message.text.push_back({{part("red"), part("green"), part("blue")}, run.text("text")});
    }
    return message;
}

Node* MarqueeMessage::createNode() const {
    Node* line = Node::create();
    Size size;
    for (const Run& run : text) {
        if (run.text.empty()) continue;
        auto* label = RIDUD::UILabelTTF::create(run.text, KJLinXin, kFontSize);
        label->setColor(run.color);
        // The labels are centred on the line's lower edge, which MarqueeLabel puts at half the
        // height of the band.
        label->setAnchor({0, 0.5f});
        label->setPosition({size.width, 0});
        line->addChild(label);
        size.width += label->getContentSize().width;
        size.height = std::max(size.height, label->getContentSize().height);
    }
    line->setAnchor({0, 0});
    // MarqueeLabel needs this width to centre the line.
    line->setContentSize(size);
    return line;
}
