/*
 * Decodes UTF-8, fills patterns with arguments, and turns numbers into text and back. format()
 * scans for percent signs; takeSign() eats each sign from the front of the remaining text, and
 * written() renders the next argument by it. The parsers take a text whole or not at all. Bad
 * bytes become replacement characters, while a bad pattern or number gives an empty optional.
 */
#include "engine/format.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>

#include "engine/log.h"

namespace ovri {
namespace {

constexpr int SIGNIFICANT_DIGITS = 14;
constexpr int DEFAULT_DECIMALS = 6;
constexpr int MOST_DECIMALS = 99;

// The text must not be empty. A bad sequence uses up one byte only, so decoding picks up again at
// the very next byte.
Character firstCharacter(std::string_view text) {
    const auto lead = static_cast<UInt8>(text[0]);
    if (lead < 0x80) return {lead, text.substr(0, 1)};

    const Character bad{REPLACEMENT_CHARACTER, text.substr(0, 1)};
    const std::size_t length = lead >= 0xf0 ? 4 : lead >= 0xe0 ? 3 : 2;
    if (lead < 0xc0 || lead > 0xf4 || length > text.size()) return bad;
    // Masks the length bits off the lead: e7 9a 84 starts with 7, becomes 0x1da and then 0x7684.
    char32_t code = lead & (0x7f >> length);
    for (const char byte : text.substr(1, length - 1)) {
        if ((byte & 0xc0) != 0x80) return bad;
        code = code << 6 | (byte & 0x3f);
    }
    // Turns down overlong forms: c0 80 decodes to 0, but two bytes must give at least 0x80.
    constexpr std::array<char32_t, 5> LEAST_BY_LENGTH{0, 0, 0x80, 0x800, 0x10000};
    const bool surrogate = code >= 0xd800 && code <= 0xdfff;
    if (code < LEAST_BY_LENGTH[length] || code > 0x10ffff || surrogate) return bad;
    return {code, text.substr(0, length)};
}

String digitsOf(double number, std::chars_format style, int precision) {
    std::array<char, 320 + MOST_DECIMALS> buffer;  // the largest double has 309 digits before the point
    return {buffer.begin(), std::to_chars(buffer.begin(), buffer.end(), number, style, precision).ptr};
}

template <class Number>
std::optional<Number> parseWhole(std::string_view text) {
    Number number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // A number followed by anything else fails here, as do an empty text and a number out of
    // range.
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return number;
}

String asText(const FormatArgument& argument) {
    switch (argument.kind) {
        case FormatArgument::Kind::Signed: return std::to_string(argument.whole);
        case FormatArgument::Kind::Unsigned: return std::to_string(static_cast<UInt64>(argument.whole));
        case FormatArgument::Kind::Fraction: return shortest(argument.fraction);
        default: return String(argument.text);
    }
}

String asWhole(const FormatArgument& argument) {
    if (argument.kind != FormatArgument::Kind::Fraction) return asText(argument);
    // Cut before fixed(), which would round: 2.9 gives 2, and -0.5 gives 0.
    return fixed(std::trunc(argument.fraction) + 0.0, 0);  // adding 0 takes the sign off -0
}

String asFraction(const FormatArgument& argument, int decimals) {
    if (argument.kind == FormatArgument::Kind::Fraction) return fixed(argument.fraction, decimals);
    // Whole numbers take the way through text too: 3 with two decimals gives 3.00. A text that is
    // no number stays as it is.
    const String text = asText(argument);
    const auto number = parseNumber(text);
    return number ? fixed(*number, decimals) : text;
}

/// What follows a "%" in a pattern.
struct Sign {
    bool zeros = false;
    std::size_t width = 0;
    int decimals = DEFAULT_DECIMALS;
    char letter = 0;
};

/// At most two digits, so that no pattern can ask for a huge text.
int takeCount(std::string_view& rest) {
    // With no digits the count is 0. Of "123" it takes 12, and the 3 left over then makes
    // takeSign() fail.
    const std::size_t length = std::min({rest.find_first_not_of("0123456789"), rest.size(), std::size_t{2}});
    const int count = parseWhole<int>(rest.substr(0, length)).value_or(0);
    rest.remove_prefix(length);
    return count;
}

bool take(std::string_view& rest, char expected) {
    if (!rest.starts_with(expected)) return false;
    rest.remove_prefix(1);
    return true;
}

std::optional<Sign> takeSign(std::string_view& rest) {
    Sign sign;
    // The zero flag must come off before the width: "02d" gives zeros, width 2 and the letter d.
    sign.zeros = take(rest, '0');
    sign.width = takeCount(rest);
    if (take(rest, '.')) sign.decimals = takeCount(rest);
    for (const char letter : {'d', 's', 'f'}) {
        sign.letter = letter;
        if (take(rest, letter)) return sign;
    }
    return std::nullopt;
}

String written(const FormatArgument& argument, const Sign& sign) {
    String text = sign.letter == 'd'   ? asWhole(argument)
                  : sign.letter == 'f' ? asFraction(argument, sign.decimals)
                                       : asText(argument);
    if (text.size() < sign.width) {
        // Zeros go behind a minus, so -5 at width 3 becomes -05; spaces go before it.
        const std::size_t place = sign.zeros && text.starts_with('-') ? 1 : 0;
        text.insert(place, sign.width - text.size(), sign.zeros ? '0' : ' ');
    }
    return text;
}

}  // namespace

std::vector<Character> characters(std::string_view text) {
    std::vector<Character> all;
    all.reserve(text.size());
    for (; !text.empty(); text.remove_prefix(all.back().bytes.size())) all.push_back(firstCharacter(text));
    return all;
}

std::optional<String> format(std::string_view pattern, std::span<const FormatArgument> arguments) {
    String result;
    std::string_view rest = pattern;
    for (auto mark = rest.find('%'); mark != rest.npos; mark = rest.find('%')) {
        result += rest.substr(0, mark);
        rest.remove_prefix(mark + 1);
        if (take(rest, '%')) {
            result += '%';
            continue;
        }
        const auto sign = takeSign(rest);
        if (!sign || arguments.empty()) {
            logOnce(join(sign ? "too few arguments" : "unknown sign", " in the text \"", pattern, "\""));
            return std::nullopt;
        }
        // The argument's text goes straight to the result and is not scanned, so a percent sign in
        // it stays. Arguments left over at the end are ignored.
        result += written(arguments.front(), *sign);
        arguments = arguments.subspan(1);
    }
    return result += rest;
}

std::optional<String> format(std::string_view pattern, std::initializer_list<FormatArgument> arguments) {
    return format(pattern, std::span(arguments.begin(), arguments.size()));
}

String joinAll(std::initializer_list<FormatArgument> pieces) {
    String result;
    for (const FormatArgument& piece : pieces) result += asText(piece);
    return result;
}

String shortest(double number) {
    return digitsOf(number, std::chars_format::general, SIGNIFICANT_DIGITS);
}

String fixed(double number, int decimals) {
    return digitsOf(number, std::chars_format::fixed, std::clamp(decimals, 0, MOST_DECIMALS));
}

std::optional<Int64> parseInteger(std::string_view text) {
    return parseWhole<Int64>(text);
}

std::optional<double> parseNumber(std::string_view text) {
    const auto number = parseWhole<double>(text);
    // from_chars() also reads "inf" and "nan", which are turned away here.
    return number && std::isfinite(*number) ? number : std::nullopt;
}

// With Keep, "a,,b" split at commas gives a, an empty piece and b, and an empty text gives one
// empty piece. An empty separator leaves the text whole.
std::vector<String> split(std::string_view text, std::string_view separator, Empty empty) {
    std::vector<String> pieces;
    while (true) {
        const auto end = separator.empty() ? text.npos : text.find(separator);
        const auto piece = text.substr(0, end);
        if (!piece.empty() || empty == Empty::Keep) pieces.emplace_back(piece);
        if (end == text.npos) return pieces;
        text.remove_prefix(end + separator.size());
    }
}

std::string_view trimmed(std::string_view text) {
    constexpr std::string_view WHITE_SPACE = " \t\n\v\f\r";
    const auto first = text.find_first_not_of(WHITE_SPACE);
    // Text of white space alone ends here, so the search from the back below is sure to find
    // something.
    if (first == text.npos) return {};
    return text.substr(first, text.find_last_not_of(WHITE_SPACE) + 1 - first);
}

}  // namespace ovri
