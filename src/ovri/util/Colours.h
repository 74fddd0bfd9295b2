#pragma once

#include <optional>
#include <string_view>

#include "engine/geometry.h"

namespace ovri {

// Items, units, generals and parts have a quality from 0 to 6; 0 looks like 1. Any other has no colour and no word.
std::optional<Colour> getQualityColor3b(int quality);
/// White for none.
inline Colour qualityColour(int quality) {
    return getQualityColor3b(quality).value_or(WHITE);
}
/// As it begins a run of rich text; empty for none.
String getQualityRGB(int quality);
String getQualityColorName(int quality);

struct ColourWithAlpha {
    Colour colour;
    UInt8 alpha = 255;

    bool operator==(const ColourWithAlpha&) const = default;
};

/// From 0xAARRGGBB.
constexpr ColourWithAlpha argb(UInt32 hex) {
    return {rgb(hex), static_cast<UInt8>(hex >> 24)};
}

// These read "#598a98", "0x598a98" and "5868184". Six digits leave the alpha at 0.
std::optional<Colour> parseColor3b(std::string_view text);
std::optional<ColourWithAlpha> parseColor4b(std::string_view text);

/// "#598A98"
String parseColor3bString(Colour colour);
/// "#80598A98", alpha first.
String parseColor4bString(ColourWithAlpha colour);

}  // namespace ovri
