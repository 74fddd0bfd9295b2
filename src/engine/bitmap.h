#pragma once

#include <algorithm>
#include <optional>
#include <vector>

#include "engine/geometry.h"

namespace ovri {

/// A rectangle of pixels, from the upper left corner of a texture or of the output.
struct PixelRect {
    int x = 0, y = 0, width = 0, height = 0;

    constexpr int right() const { return x + width; }
    constexpr int bottom() const { return y + height; }
    constexpr bool empty() const { return width <= 0 || height <= 0; }
    constexpr bool operator==(const PixelRect&) const = default;

    constexpr PixelRect intersected(const PixelRect& other) const {
        const int left = std::max(x, other.x), top = std::max(y, other.y);
        return {left, top, std::min(right(), other.right()) - left, std::min(bottom(), other.bottom()) - top};
    }
    constexpr PixelRect united(const PixelRect& other) const {
        if (empty()) return other;
        const int left = std::min(x, other.x), top = std::min(y, other.y);
        return {left, top, std::max(right(), other.right()) - left, std::max(bottom(), other.bottom()) - top};
    }
};

/// 0xAARRGGBB, the colours already multiplied by the alpha: smoothing then never drags in the colour of what is
/// transparent, and a pixel with colour but no alpha is simply added to what lies below.
using Pixel = UInt32;

constexpr Pixel pixelOf(Colour colour, UInt8 alpha = 255) {
    const auto part = [alpha](UInt8 value) { return (Pixel{value} * alpha + 127) / 255; };
    return Pixel{alpha} << 24 | part(colour.r) << 16 | part(colour.g) << 8 | part(colour.b);
}

constexpr Pixel grayOf(Pixel pixel) {
    const Pixel level = (299 * (pixel >> 16 & 0xff) + 587 * (pixel >> 8 & 0xff) + 114 * (pixel & 0xff) + 500) / 1000;
    return (pixel & 0xff000000) | level * 0x010101;
}

/// A picture in memory, row by row from the top.
struct Bitmap {
    Bitmap() = default;
    Bitmap(int width, int height, Pixel fill = 0)
        : width(width), height(height), pixels(static_cast<std::size_t>(width) * height, fill) {}

    int width = 0;
    int height = 0;
    std::vector<Pixel> pixels;

    PixelRect area() const { return {0, 0, width, height}; }
    Pixel* row(int y) { return pixels.data() + static_cast<std::size_t>(y) * width; }
    const Pixel* row(int y) const { return pixels.data() + static_cast<std::size_t>(y) * width; }
};

// PNG and JPEG files, by their full paths. These may be called from any thread, and log nothing.

/// The area of the picture, as its header gives it; nothing if the file is plainly no whole picture.
std::optional<PixelRect> measureImage(const String& path);
std::optional<Bitmap> decodeImage(const String& path);
bool savePng(const Bitmap& bitmap, const String& path);

}  // namespace ovri
