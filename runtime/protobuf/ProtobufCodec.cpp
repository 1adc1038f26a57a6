/*
 * Turns messages given as named fields into protobuf bytes and back, with types taken from
 * descriptor sets that are registered at run time. Each new set becomes a layer whose pool rests
 * on the one before, and `latestSet` marks the top of the chain that lookups by name walk down.
 * Encoding finds the descriptor there, makes an empty dynamic message, fills it by reflection and
 * serializes it, while decoding goes through a cached schema. A set must be registered before its
 * names are used, and after the sets whose files it needs.
 */
#include "runtime/protobuf/ProtobufCodec.h"

#include <algorithm>
#include <limits>
#include <set>
#include <unordered_map>

#include <google/protobuf/descriptor.h>
#include <google/protobuf/descriptor.pb.h>
#include <google/protobuf/dynamic_message.h>
#include <google/protobuf/io/tokenizer.h>
#include <google/protobuf/stubs/logging.h>
#include <google/protobuf/text_format.h>

#include "runtime/Log.h"
#include "runtime/bridge/RunState.h"
#include "runtime/protobuf/Decoder.h"

namespace {
using google::protobuf::Descriptor;
using google::protobuf::FieldDescriptor;
using google::protobuf::Reflection;
using Built = google::protobuf::Message;

// The library's complaints, such as a text that is no UTF-8, belong in the log like all others.
void logged(google::protobuf::LogLevel, const char*, int, const std::string& message) {
    hostLog("protobuf: " + message);
}

// A descriptor set, on top of those that were registered before it.
struct Set {
    Set(const Set* earlier, bytes data)
        : below(earlier), content(std::move(data)), pool(earlier ? &earlier->pool : nullptr) {}

    // Builds the files in their listed order, so a file has to come after those it imports. Bytes
    // that don't parse and a set without files both give false, and the caller then drops the
    // whole set with whatever was already built.
    bool build() {
        google::protobuf::Arena arena;
        auto& files = *google::protobuf::Arena::CreateMessage<google::protobuf::FileDescriptorSet>(&arena);
        if (!files.ParseFromArray(content.data(), static_cast<int>(content.size()))) return false;
        for (const auto& file : files.file()) {
            // The lookup reaches into the pools below as well. A file from an earlier set is
            // skipped, and its messages stay listed in that set alone.
            if (pool.FindFileByName(file.name())) continue;  // sets may bring the files that they need along
            const auto* built = pool.BuildFile(file);
            if (!built) return false;
            // Only messages at the top level of a file are listed; of two with the same plain name
            // the first stays.
            for (int place = 0; place < built->message_type_count(); ++place)
                messages.try_emplace(built->message_type(place)->name(), built->message_type(place));
        }
        return files.file_size() > 0;
    }

    const Set* const below;
    const bytes content;
    google::protobuf::DescriptorPool pool;
    // The keys are views of names that the descriptors own, so they hold as long as the pool does.
    std::unordered_map<std::string_view, const Descriptor*> messages;  // by plain name: sets may have packages
};

// Outlasts the run: the next one finds its sets built, if it registers the same ones in the same order.
struct Library {
    Library() { google::protobuf::SetLogHandler(logged); }
    ~Library() { google::protobuf::SetLogHandler(nullptr); }

    // Declared first, so destroyed last: the factory and the schemas refer to descriptors that
    // these pools own. The pointers keep every set in place while the vector grows, which `below`
    // and `latestSet` rely on.
    std::vector<std::unique_ptr<Set>> sets;
    google::protobuf::DynamicMessageFactory factory;
    SchemaCache schemas;
};

Library& library() {
    static Library only;
    return only;
}

RunState<const Set*> latestSet;

// Walks from the newest set to the oldest and overwrites its result on the way, so the oldest
// wins. If A was registered before B and both have a message X, the one from A is returned.
const Descriptor* find(const std::string& name) {
    const Descriptor* earliest = nullptr;
    for (const Set* set = *latestSet; set; set = set->below)
        if (const auto message = set->messages.find(name); message != set->messages.end()) earliest = message->second;
    return earliest;
}

const Descriptor* need(const std::string& name) {
    if (const Descriptor* found = find(name)) return found;
    throw MessageError("the protocol has no message " + name);
}

// The factory keeps the prototype; the caller owns the empty message made from it.
std::unique_ptr<Built> fresh(const Descriptor* type) {
    return std::unique_ptr<Built>(library().factory.GetPrototype(type)->New());
}

// Declared ahead because `Put` and `fill` call each other for nested messages.
void fill(Built& message, const Fields& fields);

// Puts one value into a field, or at the end of a list.
class Put {
public:
    Put(Built& message, const FieldDescriptor* field)
        : message_(message), field_(field), reflection_(*message.GetReflection()) {}

    // Each item is visited by this same object and appended, as the field is repeated. A list
    // inside a list is therefore flattened: 1, {2, 3} becomes 1, 2, 3. An empty list adds nothing.
    void operator()(const FieldValue::List& list) const {
        if (!field_->is_repeated()) refuse("a list");
        for (const FieldValue& item : list) std::visit(*this, item.get());
    }
    void operator()(bool flag) const {
        if (field_->cpp_type() != FieldDescriptor::CPPTYPE_BOOL) refuse("a boolean");
        set(&Reflection::SetBool, &Reflection::AddBool, flag);
    }
    void operator()(int64_t number) const {
        switch (field_->cpp_type()) {
            case FieldDescriptor::CPPTYPE_INT32:
                return set(&Reflection::SetInt32, &Reflection::AddInt32, narrow<int32_t>(number));
            case FieldDescriptor::CPPTYPE_UINT32:
                return set(&Reflection::SetUInt32, &Reflection::AddUInt32, narrow<uint32_t>(number));
            case FieldDescriptor::CPPTYPE_INT64:
                return set(&Reflection::SetInt64, &Reflection::AddInt64, number);
            case FieldDescriptor::CPPTYPE_UINT64:
                // Keeps the bits, so -1 becomes the largest unsigned value. Numbers above the
                // range of int64_t can be passed this way.
                return set(&Reflection::SetUInt64, &Reflection::AddUInt64, static_cast<uint64_t>(number));
            case FieldDescriptor::CPPTYPE_ENUM:
                return set(&Reflection::SetEnumValue, &Reflection::AddEnumValue, narrow<int>(number));
            default:
                // Real fields take whole numbers too, so 3 becomes 3.0; for the remaining types
                // the overload for double refuses.
                return (*this)(static_cast<double>(number));
        }
    }
    // No way back to whole numbers: even 3.0 is refused by an integer field.
    void operator()(double number) const {
        if (field_->cpp_type() == FieldDescriptor::CPPTYPE_DOUBLE)
            set(&Reflection::SetDouble, &Reflection::AddDouble, number);
        else if (field_->cpp_type() == FieldDescriptor::CPPTYPE_FLOAT)
            set(&Reflection::SetFloat, &Reflection::AddFloat, static_cast<float>(number));
        else
            refuse("a number");
    }
    void operator()(const std::string& text) const {
        if (field_->cpp_type() == FieldDescriptor::CPPTYPE_ENUM) {
            auto* value = field_->enum_type()->FindValueByName(text);
            if (!value) refuse(text);
            set(&Reflection::SetEnum, &Reflection::AddEnum, value);
        } else if (field_->cpp_type() == FieldDescriptor::CPPTYPE_STRING) {
            if (field_->is_repeated())
                reflection_.AddString(&message_, field_, text);
            else
                reflection_.SetString(&message_, field_, text);
        } else {
            refuse("a text");
        }
    }
    void operator()(const std::shared_ptr<const Fields>& fields) const {
        if (field_->cpp_type() != FieldDescriptor::CPPTYPE_MESSAGE) refuse("a message");
        // For a single field MutableMessage returns the message that is already there, so giving
        // the field twice merges both; a list gets a new item each time.
        fill(field_->is_repeated() ? *reflection_.AddMessage(&message_, field_)
                                   : *reflection_.MutableMessage(&message_, field_),
             *fields);
    }

private:
    [[noreturn]] void refuse(const std::string& what) const {
        throw MessageError(field_->containing_type()->name() + "." + field_->name() + " can't be " + what);
    }
    // T has to be narrower than int64_t, so that its limits widen and the comparison stays signed.
    // For uint32_t, 4294967295 passes while -1 and 4294967296 are refused.
    template <class T>
    T narrow(int64_t number) const {
        if (number < std::numeric_limits<T>::min() || number > std::numeric_limits<T>::max())
            refuse(std::to_string(number));
        return static_cast<T>(number);
    }
    // `Set` is the type of the setter here and hides the struct of that name. A single value given
    // to a repeated field is appended as one item.
    template <class Set, class Add, class T>
    void set(Set setter, Add adder, T value) const {
        if (field_->is_repeated())
            (reflection_.*adder)(&message_, field_, value);
        else
            (reflection_.*setter)(&message_, field_, value);
    }

    Built& message_;
    const FieldDescriptor* field_;
    const Reflection& reflection_;
};

// Names must match the descriptor exactly. A single scalar given twice keeps the later value. An
// exception leaves the message partly filled, so callers have to discard it.
void fill(Built& message, const Fields& fields) {
    for (const Field& field : fields) {
        const FieldDescriptor* about = message.GetDescriptor()->FindFieldByName(field.name);
        if (!about) throw MessageError(message.GetDescriptor()->name() + " has no field " + field.name);
        std::visit(Put(message, about), field.value.get());
    }
}

bytes serialized(const Built& message) {
    bytes data(message.ByteSizeLong());
    // The partial variant doesn't insist on required fields, so an incomplete message is still
    // written.
    message.SerializePartialToArray(data.data(), static_cast<int>(data.size()));
    return data;
}
}  // namespace

// A set is known only by its bytes together with the set below it. After A and then B, a chain
// that starts anew finds both again in that order, but B first would be built afresh. Registering
// A twice in a row adds a layer without messages, since all its files are found below. On failure
// `latestSet` stays as it was.
bool ProtobufCodec::registerDescriptorSet(const bytes& set) {
    auto& sets = library().sets;
    auto known = std::ranges::find_if(sets, [&](auto& old) { return old->below == *latestSet && old->content == set; });
    if (known == sets.end()) {
        auto added = std::make_unique<Set>(*latestSet, set);
        if (!added->build()) return false;
        known = sets.insert(known, std::move(added));
    }
    *latestSet = known->get();
    return true;
}

bool ProtobufCodec::knows(const std::string& name) { return find(name) != nullptr; }

bytes ProtobufCodec::encode(const std::string& name, const Fields& fields) {
    auto message = fresh(need(name));
    fill(*message, fields);
    return serialized(*message);
}

bool ProtobufCodec::encode(const std::string& name, const Fields& fields,
                           const std::function<void(const bytes&, int)>& done) {
    bytes data = encode(name, fields);
    // `data` ends with this call, so `done` must copy what it wants to keep. When encoding throws,
    // `done` isn't called.
    done(data, static_cast<int>(data.size()));
    return true;
}

std::optional<Message> ProtobufCodec::decode(const std::string& name, bytes data) {
    const Descriptor* type = find(name);
    return type ? Decoder::decode(library().schemas.of(type), std::move(data)) : std::nullopt;
}

bytes ProtobufCodec::fromText(const std::string& name, const std::string& text) {
    struct FirstError : google::protobuf::io::ErrorCollector {
        void AddError(int line, google::protobuf::io::ColumnNumber, const std::string& what) override {
            // The parser counts lines from zero. Later errors are ignored, as they often just
            // follow from the first.
            if (message.empty()) message = "line " + std::to_string(line + 1) + ": " + what;
        }
        std::string message;
    } error;
    auto message = fresh(need(name));
    google::protobuf::TextFormat::Parser parser;
    parser.RecordErrorsTo(&error);
    // Unlike the binary paths, this one fails when required fields are missing.
    if (!parser.ParseFromString(text, message.get())) throw MessageError(name + ", " + error.message);
    return serialized(*message);
}

std::string ProtobufCodec::toText(const std::string& name, const bytes& data) {
    auto message = fresh(need(name));
    if (!message->ParsePartialFromArray(data.data(), static_cast<int>(data.size())))
        throw MessageError(name + " does not decode");
    google::protobuf::TextFormat::Printer printer;
    printer.SetSingleLineMode(true);
    printer.SetUseUtf8StringEscaping(true);
    std::string text;
    printer.PrintToString(*message, &text);
    // Single-line mode leaves a space after the last field.
    if (!text.empty() && text.back() == ' ') text.pop_back();
    return text;
}

// The ordered set sorts the names and lists one that occurs in several sets just once.
std::vector<std::string> ProtobufCodec::messageNames() {
    std::set<std::string> names;
    for (const Set* set = *latestSet; set; set = set->below)
        for (const auto& [name, type] : set->messages) names.emplace(name);
    return {names.begin(), names.end()};
}

const Schema& ProtobufCodec::schemaOf(const std::string& name) { return *library().schemas.of(need(name)); }
