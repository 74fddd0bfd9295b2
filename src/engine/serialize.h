#pragma once

#include <map>
#include <variant>

#include "engine/fields.h"

// The one-line text form in which small records are kept in the device's storage: {[1] = 5,["a"] = "x",}

namespace ovri {

struct TreeValue;

/// A number and a text are different keys even when they look alike.
using TreeKey = std::variant<double, String>;
using ValueTree = std::map<TreeKey, TreeValue>;

/// A number, a text or a nested tree. The integer types hold only ids with more digits than a written double keeps.
struct TreeValue : std::variant<double, Int64, UInt64, String, bool, ValueTree> {
    using variant::variant;
};

enum class TreeSyntax {
    Stored,
    HandWritten,  // also bare names as keys, values without a key, true and false
};

/// The key "class" is left out. A bool or an infinite number is written as nil, and so reads back as absent.
String sz_T2S(const ValueTree& tree);

/// Nothing unless the whole text follows the form. It reads data only.
std::optional<ValueTree> unsz_S2T(std::string_view text, TreeSyntax syntax = TreeSyntax::Stored);

ValueTree treeOf(FieldRef value);
void fillFrom(const ValueTree& tree, FieldRef into);

/// The same form for a struct with FIELDS, or a vector or map of fields. Lists count from 1, a bool is 1 or 0.
template <class T>
String sz_T2S(const T& value) {
    return sz_T2S(treeOf(FieldRef::reading(value)));
}

/// `unsz_S2T<Server>(text)`. Fields that are absent or of another kind keep their defaults.
template <class T>
std::optional<T> unsz_S2T(std::string_view text, TreeSyntax syntax = TreeSyntax::Stored) {
    const auto tree = unsz_S2T(text, syntax);
    if (!tree) return std::nullopt;
    T value{};
    fillFrom(*tree, FieldRef(value));
    return value;
}

}  // namespace ovri
