/*
 * Makes up odd but repeatable values for messages and stored text. Numbers and texts are drawn
 * from fixed lists of edge cases, from keys in the client's tables and from numbers learned out of
 * real messages. fill() and alter() walk a message through its FieldRef tree and put these values
 * in, while spoil() does the like to written JSON without parsing it. The choices all come from
 * one random generator, so an added or dropped draw changes everything that follows it.
 */
#include "tests/whole/Mischief.h"

#include <gtest/gtest.h>

#include "engine/files.h"
#include "engine/format.h"
#include "engine/json.h"
#include "engine/tables.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

using namespace std::literals;
using Kind = FieldRef::Kind;

constexpr Int64 EDGES[] = {0,          -1,        INT8_MAX,  UINT8_MAX,  INT16_MIN, INT16_MAX,     UINT16_MAX,
                           1000000007, INT32_MIN, INT32_MAX, UINT32_MAX, INT64_MIN, INT64_MAX - 1, INT64_MAX};
// 3e38 still fits a float while 1e300 does not, and 1e-300 becomes zero there.
constexpr double FRACTIONS[] = {-0.5, 1e-300, 3e38, 1e300, -1e300, INFINITY, -INFINITY, NAN};
// The sv suffix keeps the zero byte and what follows it; a plain literal would end there. Other
// entries hold broken UTF-8, a mark that turns the writing direction, and characters that formats,
// paths and lists use.
constexpr std::string_view TEXTS[] = {"",        " ",        "林海",    "\xff\xe4坏\xf0\x9f",
                                      "a\0b"sv,  "\n\n\r\t", "#ff0000", "#ff<l>#",
                                      "%s%d%n%", "../../x",  "{[1]=",   "\"\\",
                                      "1,2;3|4", "-1",       "😀\u202e", "99999999999999999999"};
constexpr std::string_view JSON_ODDITIES[] = {"null", "true", "[]", "{}", "[[1]]", "1e999", "-1e300", "0.5"};
constexpr int LONG_TEXT = 3000;
constexpr Int64 FIRST_LONG_KEY = 1000;
constexpr std::size_t MOST_KNOWN = 1000;

/// The keys of a table, without those that a small number hits anyway.
std::vector<Int64> longKeysOf(const TableKind& kind) {
    std::vector<Int64> keys;
    for (const String& line : split(files().read(join("config/", kind.name, ".json")).value_or(""), "\n")) {
        // Reads the number after the first colon. Without a colon, npos + 1 is 0 and reading
        // starts at the front of the line; where no number stands, atoll gives 0 and the line is
        // left out.
        const Int64 key = std::atoll(line.c_str() + (line.find(':') + 1));
        if (key >= FIRST_LONG_KEY) keys.push_back(key);
    }
    return keys;
}

/// How long the quoted text or the number is that `rest` begins with; 0 if it begins with neither.
std::size_t valueLength(std::string_view rest) {
    // For a quote that is not closed, npos + 1 gives 0, so it counts as no value. A number that
    // runs to the end gives npos, which the next line cuts to the size. Example: -12, has length
    // 3.
    const std::size_t end = rest.starts_with('"') ? rest.find('"', 1) + 1 : rest.find_first_not_of("-0123456789");
    return std::min(end, rest.size());
}

/// The elements of a list go by the name of the list.
void forChildren(FieldRef value, std::string_view name, const auto& function) {
    std::vector<FieldRef> children;
    value.appendChildren(children);
    FieldNames names = value.names();
    // names.next() moves on by one, so it must be called once per child and in their order.
    for (const FieldRef child : children) function(child, value.kind() == Kind::Record ? names.next() : name);
}

}  // namespace

Mischief::Mischief() : _random(GTEST_FLAG_GET(shuffle) ? testing::UnitTest::GetInstance()->random_seed() : 1) {
    ::setenv("RES_OPTIONS", "attempts:0", 1);  // no name server is asked for the hosts that are made up here
}

// The tables are read at the first call and kept. A table is chosen first and a key in it second,
// so a short table has the same chance as a long one. At least one table must hold a long key, or
// there is nothing to choose from.
Int64 Mischief::tableKey() {
    if (_tableKeys.empty()) {
        for (const TableKind* kind = TableKind::first(); kind; kind = kind->next) {
            if (auto keys = longKeysOf(*kind); !keys.empty()) _tableKeys.push_back(std::move(keys));
        }
        std::ranges::sort(_tableKeys);  // the kinds stand in the linker's order
    }
    return anyOf(_tableKeys[below(_tableKeys.size())]);
}

Int64 Mischief::number() {
    // One draw in six gives 0 to 3, one a number below 30 or 200, two a table key and two an edge
    // value.
    switch (below(6)) {
        case 0: return below(4);
        case 1: return below(oneIn(2) ? 30 : 200);
        case 2:
        case 3: return tableKey();
        default: return anyOf(EDGES);
    }
}

String Mischief::text() {
    String made(anyOf(TEXTS));
    if (oneIn(3)) made += anyOf(TEXTS);
    // Doubling reaches at least 3000 bytes, for example 6 * 512 = 3072. An empty text would stay
    // empty and loop for ever, hence the check.
    if (oneIn(30)) {
        while (!made.empty() && made.size() < LONG_TEXT) made += made;
    }
    return made;
}

void Mischief::fill(FieldRef value, int longestList, std::string_view name) {
    switch (value.kind()) {
        case Kind::Text:
        case Kind::Raw: *value.text() = text(); return;
        case Kind::Fraction:
            // A setter returns false if the value does not fit the field. The fraction then falls
            // through to the whole numbers, which are tried until one fits.
            if (oneIn(2) && value.setNumber(anyOf(FRACTIONS))) return;
            [[fallthrough]];
        case Kind::Bool:
        case Kind::Signed:
        case Kind::Unsigned:
            // Half of the time a number goes in that was seen in a field of this name, so that
            // made-up messages also hit things that exist.
            if (const auto* known = findIn(_knownNumbers, name); known && oneIn(2)) {
                if (value.setInteger(anyOf(*known))) return;
            }
            if (oneIn(20) && value.setUnsigned(UINT64_MAX)) return;
            while (!value.setInteger(number())) continue;
            return;
        case Kind::Optional:
        case Kind::List:
        case Kind::Map: {
            // One list in ten gets the full length, the others 0 to 3 children. The next level
            // shares what is left: 300 / (3 + 1) = 75 after three children, 300 / 301 = 0 after a
            // full list. This keeps nested lists from multiplying.
            const int count = oneIn(10) ? longestList : below(4);
            for (int index = 0; index < count; ++index) value.addChild(index, join(index));
            longestList = longestList / (count + 1);
            if (value.kind() == Kind::Map) return;  // its children include the keys
            break;
        }
        case Kind::Record: break;
    }
    forChildren(value, name, [&](FieldRef child, std::string_view its) { fill(child, longestList, its); });
}

void Mischief::learn(FieldRef value, std::string_view name) {
    if (value.kind() == Kind::Signed || value.kind() == Kind::Unsigned) {
        auto& known = _knownNumbers[String(name)];
        // Elements of a list are stored under the list's name. Once a name has 1000 numbers, later
        // ones are ignored.
        if (known.size() < MOST_KNOWN) known.push_back(value.integer());
    } else if (value.kind() != Kind::Map) {
        forChildren(value, name, [this](FieldRef child, std::string_view its) { learn(child, its); });
    }
}

void Mischief::alter(FieldRef value) {
    std::vector<FieldRef> children;
    if (value.kind() != Kind::Map) value.appendChildren(children);  // its children include the keys
    // Goes down one random branch until nothing lies below, and fills that spot. A map or an empty
    // list is filled as a whole, with at most 3 children.
    children.empty() ? fill(value, 3) : alter(anyOf(children));
}

String Mischief::jsonValue() {
    // Overall a quarter are oddities, a quarter texts, a sixth numbers in quotes and a third bare
    // numbers.
    if (oneIn(4)) return String(anyOf(JSON_ODDITIES));
    if (oneIn(3)) return toJson(text());
    return oneIn(3) ? toJson(join(number())) : join(number());
}

String Mischief::spoil(std::string_view written) {
    // One rarity holds for the whole text, so some results are badly spoiled and others have a
    // single change or none.
    const int rarity = anyOf(std::array{2, 8, 40});
    String spoiled;
    while (!written.empty()) {
        const std::size_t length = valueLength(written);
        const std::string_view piece = written.substr(0, std::max<std::size_t>(length, 1));
        written.remove_prefix(piece.size());
        // Must come after the piece is removed, since a key is known by what follows it. In "id":5
        // the text is a key and the 5 a value; at rarity 2 the key changes once in 20 times and
        // the 5 once in 2. A new key is a quoted number, so the line can still be read.
        const bool isKey = written.starts_with(':') || written.starts_with("] =");
        if (length == 0 || !oneIn(isKey ? 10 * rarity : rarity)) {
            spoiled += piece;
        } else {
            spoiled += isKey ? toJson(join(number())) : jsonValue();
        }
    }
    // Cuts at a random place, from nothing at all to the full length.
    if (oneIn(12)) spoiled.resize(below(spoiled.size() + 1));
    return spoiled;
}

}  // namespace ovri
