/*
 * Turns one sample into many hostile variants, each with a text that says what was changed. For
 * messages, spoilEachField walks the schema and calls spoilValue or spoilList for a field, and
 * spoilValue calls spoilEachField again for a nested message, so the text grows outward from the
 * innermost change. filled instead builds a whole message from the schema alone. For arguments,
 * oddArguments supplies one shared list of values, while plainArguments finds a sample by calling
 * the function until the bridge refuses nothing.
 */
#include "tests/WholeGame/Spoiling.h"

#include <algorithm>
#include <limits>

#include "client/ClientError.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Inventory.h"
#include "runtime/protobuf/ProtobufCodec.h"
#include "runtime/protobuf/Schema.h"

namespace {
using Int32 = std::numeric_limits<int32_t>;
using Int64 = std::numeric_limits<int64_t>;
using Real = std::numeric_limits<double>;

constexpr int64_t kPastTheEnd = 99, kUnknownId = 987654;
constexpr size_t kOverlong = 70;  // entries; more than any screen has places for
constexpr int kDeepest = 3;       // of messages that no sample fills

const Spoiled<std::string> kOddTexts[] = {{"no text", ""},
                                          {"a long text", std::string(3000, 'w')},
                                          {"placeholders", "%s%n%d%1$s{0}{9}$1%"},
                                          {"broken UTF-8", "\xff\x80[<#|,;:\n\xe4\xb8"},
                                          {"too many digits", "99999999999999999999"},
                                          {"the least number as a text", "-2147483648"}};

// The order is a contract with extremeMessages, which picks by position: in the signed lists 0 is
// the least, 1 the most, 2 is -1, 3 is 0 and 5 is kUnknownId. A value put in front of these would
// shift them all.
std::vector<Spoiled<FieldValue>> oddValues(const Schema::Field& field) {
    std::vector<Spoiled<FieldValue>> odd;
    auto add = [&](auto... numbers) { (odd.push_back({std::to_string(numbers), numbers}), ...); };
    if (field.kind == kFlag) {
        add(false, true);
    } else if (field.kind == kReal) {
        add(-Real::infinity(), 1e38, -1.0, 0.0, Real::quiet_NaN());
    } else if (field.kind == kText) {
        for (const auto& [how, text] : kOddTexts) odd.push_back({how, text});
    } else if (field.kind == kEnum) {
        for (const auto& [number, name] : field.values) odd.push_back({name, number});
    } else if (field.wire == Schema::Wire::unsigned32) {
        add(0, std::numeric_limits<uint32_t>::max(), Int32::max(), 1, kPastTheEnd, kUnknownId);
    } else if (field.wire == Schema::Wire::signed32 || field.wire == Schema::Wire::zigzag32) {
        add(Int32::min(), Int32::max(), -1, 0, kPastTheEnd, kUnknownId);
    } else {
        add(Int64::min(), Int64::max(), -1, 0, Int32::max(), kUnknownId);
    }
    return odd;
}

// Every field has the odd value of that number. Only lists at the top get the length: others have one entry.
Fields filled(const Schema& schema, size_t odd, size_t length, int depth = 0) {
    Fields all;
    for (const Schema::Field& field : schema.fields()) {
        // A message type may contain itself, so the descent needs an end: message fields are
        // filled at depths 0 to 2 and left out at depth 3.
        if (field.message && depth == kDeepest) continue;
        // A nested message is the single candidate, so the remainder below picks it for whatever
        // number comes in. It gets length 1, or overlong lists within lists would multiply: 70 *
        // 70 entries at the second level.
        const auto values = field.message
                                ? std::vector<Spoiled<FieldValue>>{{"", filled(*field.message, odd, 1, depth + 1)}}
                                : oddValues(field);
        // The remainder lets short lists serve too: a flag has two values, so number 5 gives 5 % 2
        // = 1, true; a real has five, so it gives 5 % 5 = 0, minus infinity.
        const FieldValue& value = values[odd % values.size()].content;
        all.add(field.name, field.repeated ? FieldValue(FieldValue::List(length, value)) : value);
    }
    return all;
}

std::vector<Spoiled<Fields>> spoilEachField(const Schema& schema, const Fields& sample, int depth);

// What may stand in the place of one value of the field.
std::vector<Spoiled<FieldValue>> spoilValue(const Schema::Field& field, const FieldValue* sound, int depth) {
    // With a sample value the descent goes as deep as the sample does. Without one it stops at
    // kDeepest, or a type that contains itself would never end.
    std::vector<Spoiled<FieldValue>> all;
    if (!field.message) {
        for (auto& [how, value] : oddValues(field)) all.push_back({" = " + how, value});
    } else if (sound || depth < kDeepest) {
        all.push_back({" empty", Fields()});
        const Fields inner = sound ? *std::get<std::shared_ptr<const Fields>>(sound->get()) : Fields();
        for (auto& [how, fields] : spoilEachField(*field.message, inner, depth + 1)) all.push_back({"." + how, fields});
    }
    return all;
}

// sound is the whole list here, or null when the sample lacks the field. The odd values go into
// the first entry, and the others stay behind it as they were.
std::vector<Spoiled<FieldValue>> spoilList(const Schema::Field& field, const FieldValue* sound, int depth) {
    FieldValue::List list = sound ? std::get<FieldValue::List>(sound->get()) : FieldValue::List();
    std::vector<Spoiled<FieldValue>> all;
    for (const auto& [how, value] : spoilValue(field, list.empty() ? nullptr : &list.front(), depth)) {
        FieldValue::List changed{value};
        if (!list.empty()) changed.insert(changed.end(), list.begin() + 1, list.end());
        all.push_back({"[0]" + how, changed});
    }
    if (list.empty()) return all;
    all.push_back({" cut to one entry", FieldValue::List(1, list.front())});
    // The loop reads entries that it has appended itself, so the sample repeats: from {a, b},
    // place 2 reads the a that place 0 added, and the list ends with 72 entries.
    for (size_t place = 0; place < kOverlong; ++place) list.push_back(FieldValue(list[place]));
    all.push_back({" overlong", list});
    return all;
}

std::vector<Spoiled<Fields>> spoilEachField(const Schema& schema, const Fields& sample, int depth) {
    std::vector<Spoiled<Fields>> all;
    for (const Schema::Field& field : schema.fields()) {
        const auto found = std::ranges::find(sample, field.name, &Field::name);
        const FieldValue* sound = found == sample.end() ? nullptr : &found->value;
        // The field is taken out first, so that the spoiled value replaces the sound one instead
        // of standing beside it. A field that the sample lacks is spoiled as well, but has no
        // "missing" variant.
        Fields others = sample;
        std::erase_if(others, [&](const Field& other) { return other.name == field.name; });
        if (sound) all.push_back({field.name + " missing", others});
        for (const auto& [how, value] : (field.repeated ? spoilList : spoilValue)(field, sound, depth)) {
            all.push_back({field.name + how, others});
            all.back().content.add(field.name, value);
        }
    }
    return all;
}

const std::vector<Spoiled<Value>>& oddArguments() {
    static const auto all = [] {
        std::vector<Spoiled<Value>> odd;
        for (const Value& value : Values{Value(), Int32::min(), Int32::max(), -1, 0, kPastTheEnd, kUnknownId,
                                         Int64::min(), Int64::max(), 1e300, Real::quiet_NaN(), false, Values()})
            odd.push_back({value.describe(), value});
        odd.push_back({"an overlong list", Values(kOverlong, Int32::max())});
        for (const auto& [how, text] : kOddTexts) odd.push_back({how, text});
        return odd;
    }();
    return all;
}

std::optional<size_t> refusedPlace(const std::string& function, const Values& arguments) {
    try {
        bridge::callWith(function, arguments);
        return std::nullopt;
    } catch (const bridge::BadArgument& refusal) {
        return refusal.place;
    } catch (const ClientError&) {  // the sample game has functions of its own
        return std::nullopt;
    }
}
}  // namespace

std::vector<Spoiled<Fields>> extremeMessages(const std::string& name) {
    const Schema& schema = ProtobufCodec::schemaOf(name);
    return {{"empty", {}},
            {"all least", filled(schema, 0, 2)},
            {"all most", filled(schema, 1, 2)},
            {"all -1", filled(schema, 2, 2)},
            {"all 0", filled(schema, 3, 2)},
            {"unknown ids in overlong lists", filled(schema, 5, kOverlong)}};
}

std::vector<Spoiled<Fields>> spoiledMessages(const std::string& name, const Fields& sample) {
    return spoilEachField(ProtobufCodec::schemaOf(name), sample, 0);
}

std::vector<Spoiled<Values>> extremeArguments(const Values& sample) {
    std::vector<Spoiled<Values>> all{{"without arguments", {}}};
    // With a single argument, replacing all numbers would repeat what spoiledArguments does.
    if (sample.size() < 2) return all;
    for (const auto& [how, odd] : oddArguments()) {
        all.push_back({"all numbers = " + how, sample});
        std::ranges::replace_if(
            all.back().content, [](const Value& value) { return value.as<double>().has_value(); }, odd);
    }
    return all;
}

std::vector<Spoiled<Values>> spoiledArguments(const Values& sample) {
    std::vector<Spoiled<Values>> all;
    for (size_t place = 0; place < sample.size(); ++place) {
        for (const auto& [how, odd] : oddArguments()) {
            all.push_back({"argument " + std::to_string(place + 1) + " = " + how, sample});
            all.back().content[place] = odd;
        }
    }
    return all;
}

Values plainArguments(const std::string& function) {
    constexpr size_t kMostParameters = 24;
    static const struct {
    } misfit;
    // Static, because the returned arguments may hold its address.
    static const PlayerId player = PlayerIdMake(kUnknownId, 0, 0);
    const Values plain{1, true, Values{1}, &player, Value()};

    Values arguments(kMostParameters, &misfit);
    std::vector<size_t> tried(kMostParameters);
    size_t count = 1;  // a parameter that takes any value refuses none
    // Each refusal gives that place its next plain value, and places that were never refused keep
    // the misfit. If a place refuses all five, plain.at throws std::out_of_range, so no place is
    // tried forever. For refusals at 0, at 1 and at 1 again, the result is {1, true}.
    while (const auto place = refusedPlace(function, arguments)) {
        arguments[*place] = plain.at(tried[*place]++);
        count = *place + 1;
    }
    arguments.resize(count);
    // A misfit left below count stands at a place that refused nothing, so the number 1 does
    // there.
    std::ranges::replace(arguments, Value(&misfit), plain.front());
    return arguments;
}
