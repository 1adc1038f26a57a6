// What passes between the host and the logic when one calls the other by name.
#pragma once
#include <concepts>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <utility>
#include <variant>
#include <vector>

#include "runtime/Object.h"

class Value;
using Values = std::vector<Value>;

// A table of the logic as the host reads it: by key, and nested.
class Indexed {
public:
    virtual ~Indexed() = default;
    virtual Value at(const Value& key) const = 0;  // no value when there is no such entry
    virtual int size() const = 0;
};

// A record that passes by pointer and is no Object.
struct RecordPointer {
    // Only the address is held, so the record must outlive each Value that carries it.
    const void* pointer;
    // Kept because the address alone has lost its type: as() gives the pointer back only for
    // exactly this type.
    const std::type_info* type;
    friend bool operator==(const RecordPointer&, const RecordPointer&) = default;
};

// One value of any kind that the bridge carries. It is filled once, by set() in the constructor,
// and read through as(), which converts only where nothing is lost or refuses. Copies share lists
// and tables, which can't be changed through a Value.
class Value {
public:
    Value() = default;  // no value
    // Value itself is ruled out, or copying a non-const Value would come here instead of to the
    // copy constructor.
    template <class T>
    requires(!std::same_as<std::remove_cvref_t<T>, Value>) Value(T&& from) { set(std::forward<T>(from)); }

    bool isNone() const { return std::holds_alternative<std::monostate>(content_); }
    template <class T>
    std::optional<T> as() const;                             // none when the value does not fit the type
    Value operator[](const Value& key) const;                // entry of a table or a list (from 1); no value otherwise
    std::string describe() const;                            // for logs and the console
    friend bool operator==(const Value& a, const Value& b);  // numbers by their value, lists by their items

private:
    template <class T>
    void set(T&& from);
    std::optional<int64_t> wholeNumber() const;  // none when it is something else

    // The first alternative stands for no value, so a Value that set() leaves untouched is none.
    std::variant<std::monostate, bool, int64_t, double, std::string, Weak<Object>, RecordPointer,
                 std::shared_ptr<const Values>, std::shared_ptr<const Indexed>>
        content_;
};

namespace bridge::detail {
template <class T>
struct IsOptional : std::false_type {};
template <class T>
struct IsOptional<std::optional<T>> : std::true_type {};
template <class T>
struct IsList : std::false_type {};
template <class T>
struct IsList<std::vector<T>> : std::true_type {};
}  // namespace bridge::detail

// The order of the branches matters: bool is also integral, and a const char* is also a pointer,
// so each is caught before the more general case. Enumerations are stored as their numbers.
template <class T>
void Value::set(T&& from) {
    using U = std::remove_cvref_t<T>;
    if constexpr (std::same_as<U, std::nullptr_t>) {
        content_ = std::monostate{};
    } else if constexpr (std::same_as<U, bool>) {
        content_ = from;
    } else if constexpr (std::integral<U> || std::is_enum_v<U>) {
        content_ = static_cast<int64_t>(from);
    } else if constexpr (std::floating_point<U>) {
        content_ = static_cast<double>(from);
    } else if constexpr (std::convertible_to<T, std::string_view>) {
        content_ = std::string(std::string_view(from));
    } else if constexpr (bridge::detail::IsOptional<U>::value) {
        // An empty optional leaves the value none. A filled one is stored as what it holds, so the
        // optional itself can't be told afterwards.
        if (from) set(*std::forward<T>(from));
    } else if constexpr (std::is_pointer_v<U>) {
        using Pointee = std::remove_pointer_t<U>;
        // A null pointer of any type is no value, just as nullptr is; as() turns that back into a
        // null pointer.
        if (!from) return;
        if constexpr (std::derived_from<Pointee, Object>)
            content_ = Weak<Object>(from);
        else
            content_ = RecordPointer{from, &typeid(std::remove_cv_t<Pointee>)};
    } else if constexpr (bridge::detail::IsList<U>::value) {
        // Each item goes through Value's own constructor, so lists may be nested and may hold
        // anything that a Value can.
        content_ = std::make_shared<const Values>(from.begin(), from.end());
    } else {
        // What is left must be a shared_ptr to an Indexed; another type doesn't compile.
        content_ = std::shared_ptr<const Indexed>(std::forward<T>(from));
    }
}

// Each branch returns when the value fits and otherwise falls through to the nullopt at the end.
// The wrapped functions of the bridge get their arguments this way, and a missing argument arrives
// as a Value that is none.
template <class T>
std::optional<T> Value::as() const {
    if constexpr (std::same_as<T, Value>) {
        return *this;
    } else if constexpr (std::same_as<T, bool>) {
        if (auto* flag = std::get_if<bool>(&content_)) return *flag;
    } else if constexpr (std::is_enum_v<T>) {
        // Only the range of the underlying type is checked, not whether the enumeration names the
        // number.
        if (auto whole = as<std::underlying_type_t<T>>()) return static_cast<T>(*whole);
    } else if constexpr (std::integral<T>) {
        // For int, 3.0 gives 3 and 3.5 doesn't fit; for uint8_t, neither 300 nor -1 does.
        if (auto whole = wholeNumber(); whole && std::in_range<T>(*whole)) return static_cast<T>(*whole);
    } else if constexpr (std::floating_point<T>) {
        if (auto* number = std::get_if<double>(&content_)) return static_cast<T>(*number);
        if (auto* whole = std::get_if<int64_t>(&content_)) return static_cast<T>(*whole);
    } else if constexpr (std::same_as<T, std::string>) {
        if (auto* text = std::get_if<std::string>(&content_)) return *text;
        // Whole numbers pass as text, 7 as "7", but only those held as int64_t: 7.0 is refused,
        // and so is a bool.
        if (auto* whole = std::get_if<int64_t>(&content_)) return std::to_string(*whole);
    } else if constexpr (bridge::detail::IsOptional<T>::value) {
        // No value fits an optional and gives an empty one inside the result, which differs from
        // the nullopt of a misfit. That is how a function's optional parameters can be left out.
        if (isNone()) return T{};
        if (auto inner = as<typename T::value_type>()) return T{*inner};
    } else if constexpr (std::is_pointer_v<T>) {
        using Pointee = std::remove_pointer_t<T>;
        if (isNone()) return nullptr;
        // An Object may be asked for as its own class or as a base of it, which dynamic_cast finds
        // out; another class doesn't fit.
        if constexpr (std::derived_from<Pointee, Object>) {
            if (auto* object = std::get_if<Weak<Object>>(&content_))
                if (auto* fitting = dynamic_cast<T>(object->get())) return fitting;
        } else if (auto* record = std::get_if<RecordPointer>(&content_)) {
            // The types must be the same, as a void pointer can't be adjusted to a base class.
            // Const was left out of the stored type, so it plays no part in the comparison.
            if (*record->type == typeid(std::remove_cv_t<Pointee>))
                return static_cast<T>(const_cast<void*>(record->pointer));
        }
    } else {
        static_assert(bridge::detail::IsList<T>::value, "the bridge does not carry this type");
        auto* list = std::get_if<std::shared_ptr<const Values>>(&content_);
        // No value is not taken for an empty list.
        if (!list) return std::nullopt;
        T items;
        for (const Value& value : **list) {
            auto item = value.as<typename T::value_type>();
            // One item that doesn't fit refuses the whole list: 1 and "a" give no vector of int.
            if (!item) return std::nullopt;
            items.push_back(std::move(*item));
        }
        return items;
    }
    return std::nullopt;
}
