/*
 * Looks up the colours and words of qualities, and converts colours from and to text. Both parsers
 * go through colourNumber and differ only in how they unpack the number; both writers go through
 * hexText. Input that cannot be read gives an empty optional, not a default colour.
 */
#include "ovri/util/Colours.h"

#include <charconv>

#include "widgets/display.h"

namespace ovri {
namespace {

struct Quality {
    Colour colour;
    const char* run;
    const char* word;
};

// The index is the quality itself, so the order matters. Entry 0 repeats the look of 1 but has no
// word.
constexpr Quality QUALITIES[] = {
    {COLOR_1, COLOR_1_STR, ""},     {COLOR_1, COLOR_1_STR, "白色"}, {COLOR_2, COLOR_2_STR, "绿色"},
    {COLOR_3, COLOR_3_STR, "蓝色"}, {COLOR_4, COLOR_4_STR, "紫色"}, {COLOR_5, COLOR_5_STR, "橙色"},
    {COLOR_6, COLOR_6_STR, "红色"},
};

bool isQuality(int quality) {
    return quality >= 0 && quality < std::ssize(QUALITIES);
}

std::optional<UInt32> colourNumber(std::string_view text) {
    // The prefix also picks the base: "#598a98" is read from its second character in base 16,
    // "5868184" from its first in base 10, and both give the same number.
    const std::size_t prefix = text.starts_with('#') ? 1 : text.starts_with("0x") || text.starts_with("0X") ? 2 : 0;
    const char* end = text.data() + text.size();
    Int64 number = 0;
    const auto read = std::from_chars(text.data() + prefix, end, number, prefix > 0 ? 16 : 10);
    // from_chars stops at the first character it cannot use, so the end is compared too: "12x" is
    // refused, as is an empty text.
    if (read.ec != std::errc() || read.ptr != end) return {};
    return static_cast<UInt32>(number);
}

String hexText(std::initializer_list<UInt8> bytes) {
    constexpr std::string_view DIGITS = "0123456789ABCDEF";
    String text = "#";
    // Two digits for each byte, with a leading zero where needed: 89 gives "59" and 5 gives "05".
    for (const UInt8 byte : bytes) text += {DIGITS[byte / 16], DIGITS[byte % 16]};
    return text;
}

}  // namespace

std::optional<Colour> getQualityColor3b(int quality) {
    return isQuality(quality) ? std::optional(QUALITIES[quality].colour) : std::nullopt;
}

String getQualityRGB(int quality) {
    return isQuality(quality) ? QUALITIES[quality].run : "";
}

String getQualityColorName(int quality) {
    return isQuality(quality) ? QUALITIES[quality].word : "";
}

std::optional<Colour> parseColor3b(std::string_view text) {
    const auto number = colourNumber(text);
    return number ? std::optional(rgb(*number)) : std::nullopt;
}

std::optional<ColourWithAlpha> parseColor4b(std::string_view text) {
    const auto number = colourNumber(text);
    return number ? std::optional(argb(*number)) : std::nullopt;
}

String parseColor3bString(Colour colour) {
    return hexText({colour.r, colour.g, colour.b});
}

String parseColor4bString(ColourWithAlpha colour) {
    return hexText({colour.alpha, colour.colour.r, colour.colour.g, colour.colour.b});
}

}  // namespace ovri
