/*
 * Turns a ValueTree into the one-line text and back, and copies trees out of and into structs,
 * lists and maps through FieldRef. Writer walks a tree and appends to one string; Reader eats its
 * text from the front by recursive descent, so the order of its attempts decides what is
 * recognised. For typed values, treeOf() builds the tree that Writer prints, and fillFrom() pours
 * a parsed tree into the fields. Both directions share LONG_ID: whole numbers below it travel as
 * doubles, longer ones as exact integers, or as text where they are keys.
 */
#include "engine/serialize.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/format.h"

namespace ovri {
namespace {

using Kind = FieldRef::Kind;

constexpr int DEEPEST_NESTING = 200;  // a damaged text must not exhaust the stack
constexpr double LONG_ID = 1e14;      // the first number that loses digits when it is written as a double
constexpr std::string_view DIGITS = "0123456789";
constexpr std::string_view NAME_LETTERS = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ_0123456789";

// The nested visits are handed *this and not a copy, so that keys, values and inner trees all land
// in the same `out`.
struct Writer {
    String out;

    void operator()(bool) { out += "nil"; }
    void operator()(double number) { out += std::isfinite(number) ? shortest(number) : "nil"; }
    void operator()(Int64 id) { out += std::to_string(id); }
    void operator()(UInt64 id) { out += std::to_string(id); }

    void operator()(const String& text) {
        out += '"';
        for (const char byte : text) {
            // Only the quote and the backslash are escaped, which is just what Reader::text()
            // undoes. Line breaks and other bytes go out as they are.
            if (byte == '"' || byte == '\\') out += '\\';
            out += byte;
        }
        out += '"';
    }

    void operator()(const ValueTree& tree) {
        out += '{';
        for (const auto& [key, value] : tree) {
            const auto* number = std::get_if<double>(&key);
            // A number that is not finite would be written as the key [nil], and the reader would
            // then refuse the whole text. Dropping the entry keeps the rest readable.
            if (number ? !std::isfinite(*number) : std::get<String>(key) == "class") continue;
            out += '[';
            std::visit(*this, key);
            out += "] = ";
            std::visit(*this, value);
            out += ',';
        }
        out += '}';
    }
};

// Turns 5 into the double 5.0, but leaves 100000000000000 and above in its own type with every
// digit. The bound counts for negative numbers too.
template <std::integral Integer>
TreeValue wholeValue(Integer number) {
    const auto rough = static_cast<double>(number);
    return std::abs(rough) < LONG_ID ? TreeValue(rough) : TreeValue(number);
}

template <std::integral Integer>
std::optional<TreeValue> wholeValueOf(std::string_view digits) {
    Integer number = 0;
    const auto [end, error] = std::from_chars(digits.begin(), digits.end(), number);
    // The number must use up all of `digits`: "1.5" stops at the point, and an empty or
    // overflowing one is an error. The caller then goes on to its next attempt.
    if (error != std::errc() || end != digits.end()) return std::nullopt;
    return wholeValue(number);
}

/// Each step takes its piece off the front of the text, or gives nothing where the text leaves the form.
class Reader {
public:
    Reader(std::string_view text, TreeSyntax syntax) : _rest(trimmed(text)), _syntax(syntax) {}

    std::optional<ValueTree> whole() {
        auto result = tree(0);
        // Anything left behind the closing brace spoils the result, so "{}x" gives nothing.
        if (!_rest.empty()) result.reset();
        return result;
    }

private:
    std::optional<ValueTree> tree(int depth) {
        if (depth > DEEPEST_NESTING || !take("{")) return std::nullopt;
        ValueTree result;
        // The last comma may be missing, but two entries need one between them. A later entry
        // replaces an earlier one with the same key, and nil removes it. A nil without a key still
        // uses up its place: hand-written {nil,5} holds 5 under 2.
        for (double unkeyed = 0; !take("}");) {
            const auto name = key(unkeyed);
            if (!name) return std::nullopt;
            if (take("nil")) {
                result.erase(*name);
            } else if (auto content = value(depth)) {
                result.insert_or_assign(*name, std::move(*content));
            } else {
                return std::nullopt;
            }
            if (!take(",") && !ahead("}")) return std::nullopt;
        }
        return result;
    }

    std::optional<TreeKey> key(double& unkeyed) {
        if (take("[")) {
            const auto name =
                ahead("\"") ? std::optional<TreeKey>(text()) : std::optional<TreeKey>(parseNumber(numeral()));
            return take("]") && take("=") ? name : std::nullopt;
        }
        if (_syntax == TreeSyntax::Stored) return std::nullopt;
        // A bare word is a key only if "=" follows. Otherwise it may be a value, such as true or
        // 12, so the text is put back and the entry gets the next place.
        const auto start = _rest;
        const auto name = takeAll(NAME_LETTERS);
        if (!name.empty() && take("=")) return String(name);
        _rest = start;
        return ++unkeyed;
    }

    std::optional<TreeValue> value(int depth) {
        if (ahead("{")) return tree(depth + 1);
        if (ahead("\"")) return text();
        if (_syntax == TreeSyntax::HandWritten && take("true")) return true;
        if (_syntax == TreeSyntax::HandWritten && take("false")) return false;
        // Int64 comes first and UInt64 takes what overflows it, such as 18446744073709551615.
        // Fractions and exponents fail both and are left to parseNumber(). Going straight to a
        // double would round long ids.
        const auto digits = numeral();
        if (auto whole = wholeValueOf<Int64>(digits)) return whole;
        if (auto whole = wholeValueOf<UInt64>(digits)) return whole;
        return parseNumber(digits);
    }

    // The opening quote must be in front, which the callers check with ahead(), so reading starts
    // at 1. A backslash makes the next byte literal, whatever it is: \n yields the letter n.
    // Without a closing quote there is no result.
    std::optional<String> text() {
        String result;
        for (std::size_t at = 1; at < _rest.size(); ++at) {
            if (_rest[at] == '"') {
                _rest.remove_prefix(at + 1);
                return result;
            }
            if (_rest[at] == '\\' && at + 1 < _rest.size()) ++at;
            result += _rest[at];
        }
        return std::nullopt;
    }

    /// What may be a number; empty unless it starts like one.
    std::string_view numeral() {
        const auto all = takeAll("0123456789+-.eE");
        // The first digit must stand at 0, or at 1 behind a minus: "-5" passes, while ".5", "+5"
        // and "-" come back empty.
        return all.find_first_of(DIGITS) == (all.starts_with('-') ? 1 : 0) ? all : "";
    }

    std::string_view takeAll(std::string_view letters) {
        _rest = trimmed(_rest);
        const auto taken = _rest.substr(0, _rest.find_first_not_of(letters));
        _rest.remove_prefix(taken.size());
        return taken;
    }

    bool ahead(std::string_view token) {
        _rest = trimmed(_rest);
        return _rest.starts_with(token);
    }

    bool take(std::string_view token) {
        if (!ahead(token)) return false;
        _rest.remove_prefix(token.size());
        return true;
    }

    std::string_view _rest;
    TreeSyntax _syntax;
};

std::vector<FieldRef> childrenOf(FieldRef value) {
    std::vector<FieldRef> children;
    value.appendChildren(children);
    return children;
}

// No value means that treeOf() leaves the entry out, as it does for an empty optional.
std::optional<TreeValue> valueOf(FieldRef field) {
    switch (field.kind()) {
        case Kind::Bool:
        case Kind::Fraction: return field.number();
        case Kind::Signed: return wholeValue(field.integer());
        // The cast picks the unsigned form of wholeValue(), so that an id with its top bit set is
        // not taken for a negative number.
        case Kind::Unsigned: return wholeValue(static_cast<UInt64>(field.integer()));
        case Kind::Text:
        case Kind::Raw: return *field.text();
        case Kind::Optional: {
            const auto content = childrenOf(field);
            return content.empty() ? std::nullopt : valueOf(content.front());
        }
        default: return treeOf(field);
    }
}

/// A long id as a key is kept as its digits.
TreeKey keyOf(FieldRef key) {
    if (key.text()) return *key.text();
    return std::abs(key.number()) < LONG_ID ? TreeKey(key.number()) : TreeKey(std::to_string(key.integer()));
}

struct Filler {
    FieldRef into;

    void operator()(bool yes) const { into.setInteger(yes); }
    void operator()(double number) const { into.setNumber(number); }
    void operator()(Int64 id) const { into.setInteger(id); }
    void operator()(UInt64 id) const { into.setUnsigned(id); }
    void operator()(const ValueTree& tree) const { fillFrom(tree, into); }
    void operator()(const String& text) const {
        if (into.text()) *into.text() = text;
    }
};

// `into` is empty if a record has no field of that name, and the value is then dropped. An
// optional first gets a content, and that is what is filled.
void fill(const TreeValue& value, std::optional<FieldRef> into) {
    if (into && into->kind() == Kind::Optional) into = into->addChild(0);
    if (into) std::visit(Filler{*into}, value);
}

}  // namespace

String sz_T2S(const ValueTree& tree) {
    Writer writer;
    writer(tree);
    return writer.out;
}

std::optional<ValueTree> unsz_S2T(std::string_view text, TreeSyntax syntax) {
    return Reader(text, syntax).whole();
}

ValueTree treeOf(FieldRef value) {
    ValueTree tree;
    const auto add = [&tree](TreeKey key, FieldRef field) {
        if (auto content = valueOf(field)) tree.emplace(std::move(key), std::move(*content));
    };
    const auto children = childrenOf(value);
    if (value.kind() == Kind::Map) {
        // The children of a map alternate: a key, then its value.
        for (std::size_t i = 0; i < children.size(); i += 2) add(keyOf(children[i]), children[i + 1]);
    } else if (value.kind() == Kind::Record) {
        FieldNames names = value.names();
        // Each field takes its name even if its value is then left out; otherwise the later names
        // would slip to the wrong fields.
        for (const FieldRef field : children) add(String(names.next()), field);
    } else {
        double place = 0;
        // The place counts on past an element without a value: if the second of three is empty,
        // the keys are 1 and 3.
        for (const FieldRef element : children) add(++place, element);
    }
    return tree;
}

// Lists and maps are emptied first, while a record keeps the fields that the tree does not name.
// Number keys come in rising order, so list elements keep their sequence, but they are placed by
// count: keys 1 and 3 fill indexes 0 and 1. A list ignores text keys, a record number keys.
void fillFrom(const ValueTree& tree, FieldRef into) {
    const Kind kind = into.kind();
    if (kind == Kind::List || kind == Kind::Map) into.clear();
    std::size_t index = 0;
    for (const auto& [key, value] : tree) {
        const auto* name = std::get_if<String>(&key);
        if (kind == Kind::Record && name) fill(value, into.field(*name));
        if (kind == Kind::List && !name) fill(value, into.addChild(index++));
        if (kind == Kind::Map) fill(value, into.addChild(0, name ? *name : shortest(std::get<double>(key))));
    }
}

}  // namespace ovri
