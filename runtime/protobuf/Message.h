// Messages of the game server, by the names of their fields.
//
// A received message is a Message: decoded once, read by name. A message to send is a Fields, written where it is sent:
//   send_message("CSMagicCardReq", {{"card_passwd", code}, {"type", "EXCHANGE"}}, true);
// A field that the protocol doesn't have is an error at once, thrown as MessageError.
#pragma once
#include <concepts>
#include <cstdint>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

struct MessageError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// ---- writing

class FieldValue;
struct Field;

class Fields : public std::vector<Field> {  // in any order; nested messages are Fields, repeated fields are lists
public:
    Fields() = default;
    Fields(std::initializer_list<Field> fields);
    void add(std::string name, FieldValue value);
};

class FieldValue {
public:
    using List = std::vector<FieldValue>;
    FieldValue(bool flag) : value_(flag) {}
    FieldValue(std::integral auto number) : value_(static_cast<int64_t>(number)) {}
    FieldValue(double number) : value_(number) {}
    FieldValue(const char* text) : value_(std::string(text)) {}  // also the name of an enumeration's value
    FieldValue(std::string text) : value_(std::move(text)) {}
    FieldValue(Fields message);
    template <class T>
    FieldValue(const std::vector<T>& list) : value_(List(list.begin(), list.end())) {}
    FieldValue(List list) : value_(std::move(list)) {}

    const auto& get() const { return value_; }

private:
    std::variant<bool, int64_t, double, std::string, std::shared_ptr<const Fields>, List> value_;
};

struct Field {
    std::string name;
    FieldValue value;
};

inline FieldValue::FieldValue(Fields message) : value_(std::make_shared<const Fields>(std::move(message))) {}
inline Fields::Fields(std::initializer_list<Field> fields) : std::vector<Field>(fields) {}
inline void Fields::add(std::string name, FieldValue value) { push_back({std::move(name), std::move(value)}); }

// ---- reading

// A field's name. Of a literal the hash is known when the program is built; its 64 bits tell names apart by themselves.
class FieldName {
public:
    consteval FieldName(const char* literal) : FieldName(std::string_view(literal)) {}
    constexpr explicit FieldName(std::string_view name) : text(name) {
        for (char letter : name) hash = (hash ^ static_cast<unsigned char>(letter)) * 1099511628211u;
    }
    std::string_view text;
    uint64_t hash = 14695981039346656037u;
};

class MessageList;
class Schema;

class Message {
public:
    Message() = default;  // of no type: has no fields

    // A field that did not come reads as its default: 0, false, "", an empty message, an empty list.
    bool has(const FieldName& field) const;
    bool flag(const FieldName& field) const;
    int64_t number(const FieldName& field) const;  // whole numbers, booleans and enumerations
    double real(const FieldName& field) const;
    // Of an enumeration: the value's name, "" for one that the protocol does not name.
    std::string text(const FieldName& field) const;
    Message message(const FieldName& field) const;

    std::vector<int64_t> numbers(const FieldName& field) const;
    std::vector<std::string> texts(const FieldName& field) const;
    MessageList messages(const FieldName& field) const;

    std::string_view type() const;  // the message's name
    Fields fields() const;          // everything that came, for walking over it or sending it on

private:
    friend class MessageList;
    friend class Decoder;
    struct Storage;
    struct Slot;
    Message(std::shared_ptr<const Storage> storage, const Schema* schema, const Slot* slots)
        : storage_(std::move(storage)), schema_(schema), slots_(slots) {}
    struct Found;
    Found find(const FieldName& field) const;
    Found find(const FieldName& field, int kinds, bool repeated) const;

    std::shared_ptr<const Storage> storage_;
    const Schema* schema_ = nullptr;
    const Slot* slots_ = nullptr;  // a field's value at the field's place; null: nothing came
};

// The messages of a repeated field.
class MessageList {
public:
    size_t size() const { return size_; }
    bool empty() const { return size_ == 0; }
    Message operator[](size_t place) const;

    class Iterator {
    public:
        Message operator*() const { return (*list_)[place_]; }
        Iterator& operator++() { return ++place_, *this; }
        bool operator==(const Iterator& other) const { return place_ == other.place_; }

    private:
        friend class MessageList;
        Iterator(const MessageList* list, size_t place) : list_(list), place_(place) {}
        const MessageList* list_;
        size_t place_;
    };
    Iterator begin() const { return {this, 0}; }
    Iterator end() const { return {this, size_}; }

private:
    friend class Message;
    MessageList(std::shared_ptr<const Message::Storage> storage, const Schema* schema, const Message::Slot* first,
                size_t size)
        : storage_(std::move(storage)), schema_(schema), first_(first), size_(size) {}
    std::shared_ptr<const Message::Storage> storage_;
    const Schema* schema_;
    const Message::Slot* first_;
    size_t size_;
};
