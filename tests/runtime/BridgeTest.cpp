/*
 * Enters a few functions, a global and a module under names, then reaches them through the bridge
 * as a script would, with values whose types are known only at run time. The entries stand at
 * namespace scope, so they are made before the tests begin and are shared by them. The tests
 * follow a call both ways: arguments are fitted to the C++ parameters, results come back as
 * values, and a failure is an error that names its cause.
 */
#include <numeric>

#include "host/engine/Node.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

namespace {
struct Remaining {
    int times, kind;
    // A type with results() comes back as several values instead of one, here 3 and 1.
    std::pair<int, int> results() const { return {times, kind}; }
};
int loads = 0, ends = 0;
}  // namespace

// An argument left out arrives as nullopt, so testAdd(1) gives 1 + 100 = 101.
BRIDGE_FUNCTION_AS("testAdd", [](int a, std::optional<int> b) { return a + b.value_or(100); });
BRIDGE_FUNCTION_AS("testRemaining", [] { return Remaining{3, 1}; });
BRIDGE_FUNCTION_AS("testNone", [](const std::string& text) -> std::optional<std::string> {
    return text.empty() ? std::nullopt : std::optional(text);
});
BRIDGE_FUNCTION_AS("testSum",
                   [](const std::vector<int>& numbers) { return std::accumulate(numbers.begin(), numbers.end(), 0); });
BRIDGE_FUNCTION_AS("testNode", [] { return Node::create(); });
BRIDGE_GLOBAL_AS("testLoads", loads);
// The body runs at each load, and what is handed to atEnd runs when that load is replaced, so the
// two counters tell loads from endings.
MODULE("Script/testModule") {
    ++loads;
    module.atEnd([] { ++ends; });
}

class BridgeTest : public ClientTest {};

TEST_F(BridgeTest, CallsWithTypedArgumentsAndResults) {
    // A double fits an int parameter when it is whole, as 2.0 is.
    EXPECT_EQ(bridge::call("testAdd", 1, 2.0), Value(3));
    EXPECT_EQ(bridge::call("testAdd", 1), Value(101));
    EXPECT_EQ(bridge::callWith("testRemaining", {}), (Values{3, 1}));
    EXPECT_TRUE(bridge::call("testNone", "").isNone());
    EXPECT_EQ(bridge::call("testSum", std::vector<int>{1, 2, 3}), Value(6));
}

TEST_F(BridgeTest, ANameEnteredTwiceIsAnError) {
    using testing::ThrowsMessage;
    EXPECT_THAT([] { bridge::FunctionEntry("testAdd", [] { return 0; }); },
                ThrowsMessage<bridge::Error>("the function testAdd is entered twice"));
    EXPECT_THAT([] { bridge::GlobalEntry("testLoads", [] { return Value(); }); },
                ThrowsMessage<bridge::Error>("the global testLoads is entered twice"));
    EXPECT_THAT([] { bridge::enterModule("Script/testModule", {}); },
                ThrowsMessage<bridge::Error>("the module Script/testModule is entered twice"));
    // The refused second entry would have answered 0, so 3 shows that the first is still in place.
    EXPECT_EQ(bridge::call("testAdd", 1, 2), Value(3));
}

TEST_F(BridgeTest, ValuesAreToldApart) {
    EXPECT_EQ(Value(3), Value(3.0));
    EXPECT_EQ(Value(Values{1, "a"}), Value(Values{1, "a"}));
    Node *one = Node::create(), *other = Node::create();
    // Each pair is one that a careless comparison takes for equal: the first reads alike in six
    // digits, the second is the same once turned into doubles, and others differ only in type.
    const std::pair<Value, Value> different[] = {{1234567.0, 1234568.0},
                                                 {int64_t{1} << 60, (int64_t{1} << 60) + 1},
                                                 {1, true},
                                                 {1, "1"},
                                                 {Value(), 0},
                                                 {Values{1}, Values{2}},
                                                 {one, other}};
    for (const auto& [a, b] : different) EXPECT_FALSE(a == b) << a.describe();
}

TEST_F(BridgeTest, AResultOutlivesTheObjectThatItNames) {
    const Value node = client.call("testNode").at(0);  // no one took the node, so it went with the frame
    EXPECT_EQ(node.describe(), "an object that is gone");
    EXPECT_FALSE(node.as<Node*>());
}

TEST_F(BridgeTest, ErrorsNameWhatIsWrong) {
    auto complaint = [](auto call) -> std::string {
        try {
            call();
        } catch (const bridge::Error& error) {
            return error.what();
        }
        return "none";
    };
    EXPECT_EQ(complaint([] { bridge::call("noSuchFunction"); }), "no function named noSuchFunction");
    EXPECT_EQ(complaint([] { bridge::call("testAdd", "one"); }), "testAdd: argument 1 does not fit: \"one\"");
    EXPECT_EQ(complaint([] { bridge::call("testAdd"); }), "testAdd: argument 1 does not fit: nothing");
    // Two to the 40th is past the range of a 32-bit int; it must be refused, not cut down to its
    // low bits, which are 0.
    EXPECT_EQ(complaint([] { bridge::call("testAdd", 1, int64_t{1} << 40); }),
              "testAdd: argument 2 does not fit: 1099511627776");
    EXPECT_EQ(complaint([] { bridge::call("testAdd", 1e300); }), "testAdd: argument 1 does not fit: 1e+300");
    EXPECT_EQ(complaint([] { bridge::global("noSuchGlobal"); }), "no global named noSuchGlobal");
    EXPECT_EQ(complaint([] { bridge::runModule("Script/noSuchModule"); }), "no module named Script/noSuchModule");
}

TEST_F(BridgeTest, AModuleThatRunsAgainBeginsAfresh) {
    // The counters are globals, so the test sets them itself and doesn't depend on what ran
    // before.
    loads = ends = 0;
    bridge::runModule("Script/testModule");
    // The module is loaded already, so requiring it doesn't run its body again.
    bridge::requireModule("Script/testModule");
    EXPECT_EQ(loads, 1);
    bridge::runModule("Script/testModule");
    EXPECT_EQ(loads, 2);
    // The second run ended the first load; the second load is still live, so its ending hasn't
    // been counted.
    EXPECT_EQ(ends, 1);
}
