#pragma once

#include <span>
#include <string_view>

#include "engine/fields.h"

namespace ovri {

/// One thing that is wrong with a JSON text.
struct JsonFault {
    enum class Kind { Syntax, BadValue, UnknownField };

    Kind kind;
    String path;                     // "[12].award[0]"; empty for the whole text
    std::optional<std::size_t> row;  // the first list index on the path, from 0
    String column;                   // the first name on the path
    String problem;                  // "expected a text"
};

using JsonFaultHandler = std::function<void(const JsonFault&)>;

struct JsonStyle {
    /// Fields of these names are written as "***", at any depth.
    std::span<const std::string_view> hidden = {};
};

String writeJson(FieldRef value, const JsonStyle& style = {});
bool parseJson(std::string_view text, FieldRef into, const JsonFaultHandler& onFault);

/// One line of JSON for a record or any value that can be a field of one. Empty optional fields are left out.
template <class T>
String toJson(const T& value) {
    return writeJson(FieldRef::reading(value));
}

/// Fills a record or any value that can be a field of one. Absent and null fields keep what they hold, lists and
/// maps are replaced, unknown fields are passed over. False when the text is no JSON or a value does not fit its
/// field; all that could be read has then been read.
template <class T>
bool readJson(std::string_view text, T& into) {
    return parseJson(text, FieldRef(into), {});
}

/// The same, but every fault is reported, and an unknown field counts as one. Only broken syntax ends the reading.
template <class T>
bool readJson(std::string_view text, T& into, const JsonFaultHandler& onFault) {
    return parseJson(text, FieldRef(into), onFault);
}

}  // namespace ovri
