/*
 * Reads and changes values of many types through a bare address and a table that tells their kind
 * and size. The integer functions pick the C++ type from that table, and setInteger() and
 * setNumber() hand over to each other when the kind calls for it. Children come from a function in
 * the table, names from the text that FIELDS recorded.
 */
#include "engine/fields.h"

#include <charconv>
#include <cmath>
#include <cstring>
#include <limits>
#include <utility>

namespace ovri {
namespace {

// The first double beyond Int64. The largest Int64 is one less and has no double of its own, so
// limits are tested with < against this.
constexpr double TWO_TO_63 = 9223372036854775808.0;

// Enums come here as their underlying integers, which only a copy of the bytes may do.
template <class T>
T load(const void* from) {
    T value;
    std::memcpy(&value, from, sizeof value);
    return value;
}

template <class T, class Number>
bool store(void* to, Number number) {
    // Compares by value across signs, before anything is written: 300 is refused for a UInt8 and
    // -1 for a UInt32.
    if (!std::in_range<T>(number)) return false;
    T value = static_cast<T>(number);
    std::memcpy(to, &value, sizeof value);
    return true;
}

/// Calls `use` with a zero of the integer type that has this sign and size.
auto withIntegerType(FieldRef::Kind kind, int bytes, auto use) {
    bool isSigned = kind == FieldRef::Kind::Signed;
    switch (bytes) {
        case 1: return isSigned ? use(Int8()) : use(UInt8());
        case 2: return isSigned ? use(Int16()) : use(UInt16());
        case 4: return isSigned ? use(Int32()) : use(UInt32());
        default: return isSigned ? use(Int64()) : use(UInt64());
    }
}

bool isInteger(FieldRef::Kind kind) {
    return kind == FieldRef::Kind::Signed || kind == FieldRef::Kind::Unsigned;
}

}  // namespace

// From "id, default_" the first call gives "id" and leaves " default_", which the second trims to
// "default".
std::string_view FieldNames::next() {
    std::string_view name = _rest.substr(0, _rest.find(','));
    // The last name has no comma behind it, so the step is limited to what is left.
    _rest.remove_prefix(std::min(name.size() + 1, _rest.size()));
    if (name.starts_with(' ')) name.remove_prefix(1);
    if (name.ends_with(' ')) name.remove_suffix(1);  // a macro that joins two lists may leave one
    if (name.ends_with('_')) name.remove_suffix(1);
    return name;
}

Int64 FieldRef::integer() const {
    if (kind() == Kind::Bool) return load<bool>(_value);
    // Cuts towards zero, so -2.9 gives -2. NaN fails the comparison and gives 0 too; casting it
    // would be undefined.
    if (kind() == Kind::Fraction) return std::abs(number()) < TWO_TO_63 ? static_cast<Int64>(number()) : 0;
    if (!isInteger(kind())) return 0;
    return withIntegerType(kind(), _shape->bytes, [this]<class T>(T) { return static_cast<Int64>(load<T>(_value)); });
}

double FieldRef::number() const {
    if (kind() == Kind::Fraction) return _shape->bytes == sizeof(float) ? load<float>(_value) : load<double>(_value);
    // integer() returns the bits of a large UInt64 as a negative number; the cast back restores
    // them.
    if (kind() == Kind::Unsigned) return static_cast<double>(static_cast<UInt64>(integer()));
    return static_cast<double>(integer());
}

String* FieldRef::text() const {
    if (kind() == Kind::Raw) return &static_cast<RawJson*>(_value)->text;
    return kind() == Kind::Text ? static_cast<String*>(_value) : nullptr;
}

bool FieldRef::setInteger(Int64 number) const {
    if (kind() == Kind::Fraction) return setNumber(static_cast<double>(number));
    // Stored as a byte because std::in_range does not accept bool; the test before it admits only
    // 0 and 1.
    if (kind() == Kind::Bool) return (number == 0 || number == 1) && store<UInt8>(_value, number);
    if (!isInteger(kind())) return false;
    return withIntegerType(kind(), _shape->bytes, [&]<class T>(T) { return store<T>(_value, number); });
}

bool FieldRef::setUnsigned(UInt64 number) const {
    if (std::in_range<Int64>(number)) return setInteger(static_cast<Int64>(number));
    if (kind() == Kind::Fraction) return setNumber(static_cast<double>(number));
    // Numbers from 2^63 on fit no integer but an unsigned one of eight bytes.
    return kind() == Kind::Unsigned && _shape->bytes == sizeof number && store<UInt64>(_value, number);
}

bool FieldRef::setNumber(double number) const {
    if (kind() != Kind::Fraction) {
        // 3.0 may go into an integer, 3.5 may not. NaN fails the first test, infinity the second.
        bool whole = number == std::trunc(number) && std::abs(number) < TWO_TO_63;
        return whole && setInteger(static_cast<Int64>(number));
    }
    if (_shape->bytes == sizeof(double)) {
        *static_cast<double*>(_value) = number;
        return true;
    }
    if (std::abs(number) > std::numeric_limits<float>::max()) return false;
    *static_cast<float*>(_value) = static_cast<float>(number);
    return true;
}

std::optional<FieldRef> FieldRef::field(std::string_view name) const {
    if (kind() != Kind::Record) return std::nullopt;
    std::vector<FieldRef> fields;
    appendChildren(fields);
    // Names and children both follow the order in FIELDS, so one name must be taken for each child
    // to keep them in step.
    FieldNames list = names();
    for (FieldRef candidate : fields) {
        if (list.next() == name) return candidate;
    }
    return std::nullopt;
}

void FieldRef::appendChildren(std::vector<FieldRef>& out) const {
    if (_shape->children) _shape->children(_value, out);
}

// Records and single values have no such function and stay as they are; an array keeps its length
// and gets default elements.
void FieldRef::clear() const {
    if (_shape->clear) _shape->clear(_value);
}

bool FieldRef::setKey(std::string_view key) const {
    Int64 number = 0;
    const auto [end, error] = std::from_chars(key.data(), key.data() + key.size(), number);
    // from_chars stops at the first character that does not fit, so "12a" yields 12 without an
    // error; only the end pointer shows the rest.
    return error == std::errc() && end == key.data() + key.size() && setInteger(number);
}

void FieldRef::append(std::vector<FieldRef>& out, std::initializer_list<FieldRef> fields) {
    out.insert(out.end(), fields);
}

}  // namespace ovri
