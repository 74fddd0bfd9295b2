#pragma once

#include <initializer_list>
#include <optional>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/types.h"

/// The last line of a plain struct: names its fields once, for JSON, log text, the wire and access by name.
/// `record.withFields(f)` calls `f(first, second, ...)`. A name that C++ reserves is written with a trailing
/// underscore (`default_`), which is dropped outside the code.
#define FIELDS(...)                                         \
    static constexpr const char* FIELD_LIST = #__VA_ARGS__; \
    decltype(auto) withFields(auto&& visitor_) {            \
        return visitor_(__VA_ARGS__);                       \
    }                                                       \
    decltype(auto) withFields(auto&& visitor_) const {      \
        return visitor_(__VA_ARGS__);                       \
    }

namespace ovri {

/// A struct that ends with FIELDS or MESSAGE.
template <class T>
concept Record = requires {
    T::FIELD_LIST;
};

/// A field that takes any JSON value and keeps it as text, for data whose type depends on another field.
struct RawJson {
    String text;  // empty when absent
    bool operator==(const RawJson&) const = default;
};

/// Walks the names of a record's fields in their order.
class FieldNames {
public:
    explicit FieldNames(std::string_view list) : _rest(list) {}

    /// Empty after the last name.
    std::string_view next();

private:
    std::string_view _rest;
};

/// Refers to a value of any type that a record may hold: bool, integer, enum, fraction, text, RawJson, optional,
/// vector, array, map by text or integer, record. Code that works on all records is written once against this
/// class, so that each type costs only one small table.
class FieldRef {
public:
    enum class Kind : UInt8 { Bool, Signed, Unsigned, Fraction, Text, Raw, Optional, List, Map, Record };

    template <class T>
    requires(!std::is_same_v<std::remove_const_t<T>, FieldRef>) explicit FieldRef(T& value)
        : _value(&value), _shape(&SHAPE<T>) {}

    /// For looking only: nothing may be changed through the result or its children.
    template <class T>
    static FieldRef reading(const T& value) {
        return FieldRef(const_cast<T&>(value));
    }

    Kind kind() const { return _shape->kind; }

    /// Bool and integers as they are (a UInt64 keeps its bits), fractions cut, 0 for all else.
    Int64 integer() const;
    /// Any number or bool; 0 for all else.
    double number() const;
    /// The text of a Text or Raw value, else null.
    String* text() const;

    /// These return false, and change nothing, when the value is no number or cannot hold this one exactly.
    bool setInteger(Int64 number) const;
    bool setUnsigned(UInt64 number) const;
    bool setNumber(double number) const;

    /// A record's field by its name.
    std::optional<FieldRef> field(std::string_view name) const;
    FieldNames names() const { return FieldNames(_shape->names); }

    /// Appends a record's fields, a list's elements, an optional's content, or a map's keys and values in turn.
    void appendChildren(std::vector<FieldRef>& out) const;
    /// Empties an optional, a vector or a map.
    void clear() const;
    /// Makes room for element `index` of a list, the content of an optional, or the entry `key` of a map.
    /// Nothing when an array is full or the key does not suit the map.
    std::optional<FieldRef> addChild(std::size_t index, std::string_view key = {}) const {
        return _shape->add(_value, index, key);
    }

private:
    struct Shape {
        Kind kind;
        UInt8 bytes = 0;
        std::string_view names = {};
        void (*children)(void*, std::vector<FieldRef>&) = nullptr;
        std::optional<FieldRef> (*add)(void*, std::size_t, std::string_view) = nullptr;
        void (*clear)(void*) = nullptr;
    };

    template <class T>
    static constexpr Kind kindOf();
    template <class T>
    static constexpr Shape shapeOf();
    template <class T>
    static void childrenOf(void* value, std::vector<FieldRef>& out);
    template <class T>
    static std::optional<FieldRef> addTo(void* value, std::size_t index, std::string_view key);
    static void append(std::vector<FieldRef>& out, std::initializer_list<FieldRef> fields);
    /// False where the key, as it stands in a text, is no whole number or does not fit.
    bool setKey(std::string_view key) const;

    template <class T>
    static const Shape SHAPE;

    void* _value;
    const Shape* _shape;
};

template <class T>
constexpr FieldRef::Kind FieldRef::kindOf() {
    if constexpr (Record<T>) {
        return Kind::Record;
    } else if constexpr (std::is_enum_v<T>) {
        return kindOf<std::underlying_type_t<T>>();
    } else if constexpr (std::is_same_v<T, bool>) {
        return Kind::Bool;
    } else if constexpr (std::is_integral_v<T>) {
        return std::is_signed_v<T> ? Kind::Signed : Kind::Unsigned;
    } else if constexpr (std::is_floating_point_v<T>) {
        return Kind::Fraction;
    } else if constexpr (std::is_same_v<T, String>) {
        return Kind::Text;
    } else if constexpr (std::is_same_v<T, RawJson>) {
        return Kind::Raw;
    } else if constexpr (requires(T optional) { optional.has_value(); }) {
        return Kind::Optional;
    } else if constexpr (requires { typename T::mapped_type; }) {
        return Kind::Map;
    } else {
        static_assert(
            requires(T list) { list.data(); }, "this type needs FIELDS(...), or cannot be a field");
        return Kind::List;
    }
}

template <class T>
constexpr FieldRef::Shape FieldRef::shapeOf() {
    constexpr Kind KIND = kindOf<T>();
    if constexpr (KIND == Kind::Record) {
        return {.kind = KIND, .names = T::FIELD_LIST, .children = childrenOf<T>};
    } else if constexpr (KIND == Kind::Optional || KIND == Kind::List || KIND == Kind::Map) {
        return {.kind = KIND, .children = childrenOf<T>, .add = addTo<T>, .clear = [](void* value) {
                    *static_cast<T*>(value) = T();
                }};
    } else {
        return {.kind = KIND, .bytes = sizeof(T)};
    }
}

template <class T>
constinit const FieldRef::Shape FieldRef::SHAPE = shapeOf<T>();

template <class T>
void FieldRef::childrenOf(void* value, std::vector<FieldRef>& out) {
    T& self = *static_cast<T*>(value);
    if constexpr (Record<T>) {
        self.withFields([&out](auto&... field) { append(out, {FieldRef(field)...}); });
    } else if constexpr (kindOf<T>() == Kind::Optional) {
        if (self) append(out, {FieldRef(*self)});
    } else if constexpr (kindOf<T>() == Kind::Map) {
        for (auto& [key, entry] : self) append(out, {reading(key), FieldRef(entry)});
    } else {
        for (auto& element : self) append(out, {FieldRef(element)});
    }
}

template <class T>
std::optional<FieldRef> FieldRef::addTo(void* value, std::size_t index, std::string_view key) {
    T& self = *static_cast<T*>(value);
    if constexpr (kindOf<T>() == Kind::Optional) {
        return FieldRef(*(self = typename T::value_type()));
    } else if constexpr (requires { self.emplace_back(); }) {
        return FieldRef(self.emplace_back());
    } else if constexpr (kindOf<T>() == Kind::List) {
        if (index >= self.size()) return std::nullopt;
        return FieldRef(self[index]);
    } else if constexpr (std::is_same_v<typename T::key_type, String>) {
        return FieldRef(self[String(key)]);
    } else {
        typename T::key_type number{};
        if (!FieldRef(number).setKey(key)) return std::nullopt;
        return FieldRef(self[number]);
    }
}

}  // namespace ovri
