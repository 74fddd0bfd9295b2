#include "engine/bitmap.h"

#include <SDL_image.h>

#include <fstream>

namespace ovri {
namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

/// More than graphics cards take; a damaged header must not claim gigabytes.
constexpr UInt32 LONGEST_SIDE = 8192;

String readText(std::istream& file, std::size_t length) {
    String text(length, '\0');
    file.read(text.data(), std::ssize(text));
    return text;
}

UInt32 readBigEndian(std::istream& file, std::size_t bytes) {
    UInt32 value = 0;
    for (const char byte : readText(file, bytes)) value = value << 8 | static_cast<UInt8>(byte);
    return value;
}

std::optional<PixelRect> areaOf(UInt32 width, UInt32 height) {
    if (width == 0 || height == 0 || std::max(width, height) > LONGEST_SIDE) return {};
    return PixelRect{0, 0, static_cast<int>(width), static_cast<int>(height)};
}

/// Nothing unless the chunks lead to the end: for one that is longer than the file, the decoder would read for ever.
std::optional<PixelRect> measurePng(std::istream& file) {
    constexpr Int64 FIRST_CHUNK = 8, SIZE_AT = 16, AROUND_DATA = 12;
    const Int64 end = file.seekg(0, std::ios::end).tellg();
    file.seekg(SIZE_AT);
    const UInt32 width = readBigEndian(file, 4), height = readBigEndian(file, 4);
    for (Int64 at = FIRST_CHUNK; at + AROUND_DATA <= end;) {
        file.seekg(at);
        at += AROUND_DATA + readBigEndian(file, 4);
        if (readText(file, 4) == "IEND") return at <= end ? areaOf(width, height) : std::nullopt;
    }
    return {};
}

std::optional<PixelRect> measureJpeg(std::istream& file) {
    constexpr UInt32 BASELINE_FRAME = 0xffc0, PROGRESSIVE_FRAME = 0xffc2;
    while (file) {
        const UInt32 marker = readBigEndian(file, 2), length = readBigEndian(file, 2);
        if (marker >> 8 != 0xff || length < 2) return {};
        if (marker >= BASELINE_FRAME && marker <= PROGRESSIVE_FRAME) {
            file.ignore();  // the precision
            const UInt32 height = readBigEndian(file, 2), width = readBigEndian(file, 2);
            return areaOf(width, height);
        }
        file.seekg(length - 2, std::ios::cur);
    }
    return {};
}

}  // namespace

std::optional<PixelRect> measureImage(const String& path) {
    std::ifstream file(path, std::ios::binary);
    const String signature = readText(file, 2);
    if (signature == "\x89P") return measurePng(file);
    if (signature == "\xff\xd8") return measureJpeg(file);
    return {};
}

std::optional<Bitmap> decodeImage(const String& path) {
    if (!measureImage(path)) return {};
    Surface stored(IMG_Load(path.c_str()), SDL_FreeSurface);
    if (stored && stored->format->palette) {
        stored.reset(SDL_ConvertSurfaceFormat(stored.get(), SDL_PIXELFORMAT_ARGB8888, 0));
    }
    if (!stored) return {};

    // Straight into its place: for a large sheet, getting the memory of one more copy takes as long as the decoding.
    Bitmap bitmap(stored->w, stored->h);
    SDL_ConvertPixels(stored->w, stored->h, stored->format->format, stored->pixels, stored->pitch,
                      SDL_PIXELFORMAT_ARGB8888, bitmap.pixels.data(), bitmap.width * sizeof(Pixel));
    for (Pixel& pixel : bitmap.pixels) {
        if (pixel >> 24 != 0xff) pixel = pixelOf(rgb(pixel), pixel >> 24);
    }
    return bitmap;
}

bool savePng(const Bitmap& bitmap, const String& path) {
    // The surface only borrows the pixels, and saving only reads them.
    const Surface surface(
        SDL_CreateRGBSurfaceWithFormatFrom(const_cast<Pixel*>(bitmap.pixels.data()), bitmap.width, bitmap.height, 32,
                                           bitmap.width * sizeof(Pixel), SDL_PIXELFORMAT_XRGB8888),
        SDL_FreeSurface);
    return surface && IMG_SavePNG(surface.get(), path.c_str()) == 0;
}

}  // namespace ovri
