/*
 * Keeps the names of the fight types as a list of small objects, which the host reads as a global
 * and PKTypeName() reads directly.
 */
#include "Script/GameConfig/PKTypeCH.h"

#include "Script/GameConfig/Localization.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
constexpr int kTypes = 9;

// To the host this is an object with the single key "ch"; another key gives an empty value.
struct Row : Indexed {
    explicit Row(std::string name) : ch(std::move(name)) {}
    Value at(const Value& key) const override { return key == Value("ch") ? Value(ch) : Value(); }
    int size() const override { return 1; }
    const std::string ch;
};

struct Rows : std::vector<std::shared_ptr<const Row>> {
    Rows() {
        // Type 1 takes the text PKTYPECH_TIP1 and lands at index 0, hence the type - 1 in
        // PKTypeName().
        for (int type = 1; type <= kTypes; ++type)
            push_back(std::make_shared<const Row>(GetLuaLocalization("PKTYPECH_TIP" + std::to_string(type))));
    }
};
RunState<Rows> rows;
}  // namespace

std::string PKTypeName(int type) { return type >= 1 && type <= kTypes ? (*rows)[type - 1]->ch : ""; }

BRIDGE_FUNCTION_AS("getPKTypeCH", PKTypeName);
BRIDGE_GLOBAL_AS("PKTypeCH", Values(rows->begin(), rows->end()));

// Makes new rows instead of changing the old ones, so a row that is still held elsewhere keeps its
// name.
MODULE("Script/GameConfig/PKTypeCH") { *rows = Rows(); }
