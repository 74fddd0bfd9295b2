/*
 * Reads and writes the role record's fields by name, with two side maps for what the record cannot
 * take. Reads look in the side map before the record, so a number clamped on its way into its
 * field still reads back whole. A numeric write that fits must therefore drop the side entry, or
 * the old value would go on hiding the new one.
 */
#include "ovri/net/PlayerAttributes.h"

#include <algorithm>
#include <limits>

#include "engine/tables.h"

namespace ovri {

TABLE_KIND(ShuXingBiaoCfg)

namespace {

/// Calls `use` with the field of that name, in its own type.
void withField(auto& record, std::string_view name, auto use) {
    FieldNames names(PlayerData::FIELD_LIST);
    // Each step takes one name and one field, so FIELD_LIST and withFields must run in the same
    // order; a match yields true, which ends the fold.
    record.withFields([&](auto&... field) { (void)((names.next() == name && (use(field), true)) || ...); });
}

}  // namespace

std::optional<Int64> PlayerAttributes::number(std::string_view name) const {
    if (auto other = _otherNumbers.find(name); other != _otherNumbers.end()) return other->second;
    std::optional<FieldRef> field = FieldRef::reading(_record).field(name);
    if (!field || field->text()) return std::nullopt;
    return field->integer();
}

std::optional<String> PlayerAttributes::text(std::string_view name) const {
    if (auto other = _otherTexts.find(name); other != _otherTexts.end()) return other->second;
    std::optional<FieldRef> field = FieldRef::reading(_record).field(name);
    if (!field || !field->text()) return std::nullopt;
    return *field->text();
}

void PlayerAttributes::set(std::string_view name, Int64 value) {
    // Stays false for an unknown name or a field that is no integer, which sends the number to the
    // side map.
    bool held = false;
    withField(_record, name, [&]<class T>(T& field) {
        if constexpr (std::is_integral_v<T>) {
            using Limits = std::numeric_limits<T>;
            // For an Int32 field, 3000000000 is stored as 2147483647; the two differ, so the whole
            // number goes to _otherNumbers.
            field = static_cast<T>(std::clamp<Int64>(value, Limits::min(), Limits::max()));
            held = field == value;
        }
    });
    if (held) {
        _otherNumbers.erase(String(name));
    } else {
        _otherNumbers[String(name)] = value;
    }
}

void PlayerAttributes::set(std::string_view name, String value) {
    std::optional<FieldRef> field = FieldRef(_record).field(name);
    // The map entry is created only when no text field has that name.
    String& place = field && field->text() ? *field->text() : _otherTexts[String(name)];
    place = std::move(value);
}

}  // namespace ovri
