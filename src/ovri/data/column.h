#pragma once

#include "engine/fields.h"

namespace ovri {

/// A whole number of a row by the name of its column, for tables that have a column for each attribute or quality.
/// 0 without the row or the column.
template <class Row>
double column(const Row* of, std::string_view name) {
    const auto field = of ? FieldRef::reading(*of).field(name) : std::nullopt;
    return field ? static_cast<double>(field->integer()) : 0;
}

}  // namespace ovri
