#pragma once

#include <concepts>
#include <optional>
#include <span>
#include <string_view>
#include <vector>

#include "engine/types.h"

namespace ovri {

inline constexpr char32_t REPLACEMENT_CHARACTER = 0xfffd;

/// One character of a UTF-8 text. A bad byte is one character, the replacement character.
struct Character {
    char32_t code = 0;
    std::string_view bytes;  // as they stand in the text
};

/// The only way to walk UTF-8.
std::vector<Character> characters(std::string_view text);

/// An argument of format(): a number or a text, and either fits %d or %s. It refers to the text, so it serves only for
/// the time of the call.
struct FormatArgument {
    enum class Kind : UInt8 { Signed, Unsigned, Fraction, Text };

    template <std::integral T>
    FormatArgument(T number) : kind(Kind::Signed), whole(static_cast<Int64>(number)) {}
    FormatArgument(UInt64 number) : kind(Kind::Unsigned), whole(static_cast<Int64>(number)) {}
    FormatArgument(double number) : kind(Kind::Fraction), fraction(number) {}
    FormatArgument(const String& text) : text(text) {}
    FormatArgument(std::string_view text) : text(text) {}
    FormatArgument(const char* text) : text(text) {}

    Kind kind = Kind::Text;
    Int64 whole = 0;  // an unsigned number keeps its bits
    double fraction = 0;
    std::string_view text;
};

/// Knows %d, %s, %f, %.2f, %02d and %%. Too few arguments or an unknown sign give nothing and a log line.
std::optional<String> format(std::string_view pattern, std::span<const FormatArgument> arguments);
std::optional<String> format(std::string_view pattern, std::initializer_list<FormatArgument> arguments);

/// Numbers and texts in a row: join("Lv.", level).
String joinAll(std::initializer_list<FormatArgument> pieces);
template <class... Pieces>
String join(const Pieces&... pieces) {
    return joinAll({FormatArgument(pieces)...});
}

/// 14 significant digits and no trailing zeros, whatever the locale.
String shortest(double number);
/// Rounded to that many decimals.
String fixed(double number, int decimals);

/// The whole text must be the number.
std::optional<Int64> parseInteger(std::string_view text);
std::optional<double> parseNumber(std::string_view text);

enum class Empty { Keep, Drop };
std::vector<String> split(std::string_view text, std::string_view separator, Empty empty = Empty::Keep);
/// Without white space at either end.
std::string_view trimmed(std::string_view text);

}  // namespace ovri
