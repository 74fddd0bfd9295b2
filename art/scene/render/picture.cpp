/*
 * Sharpens rendered pixels and packs them into the bytes of an image file. Both steps mind that
 * colours are stored multiplied by alpha: sharpening keeps them within it, and encoding divides it
 * out again. The macro puts the body of the stb writer here, so no other source file of the
 * program may define it.
 */
#include "render/picture.h"

#define STB_IMAGE_WRITE_IMPLEMENTATION
#include <stb/stb_image_write.h>

namespace ovri::art {
namespace {

constexpr float SHARPNESS = .45f;
constexpr int JPEG_QUALITY = 91;  // from here on colours keep their full resolution

uint8_t byte(float share) {
    return static_cast<uint8_t>(clamp(share) * 255 + .5f);
}

// The writer may deliver a file in several pieces, so each is added to the end.
void append(void* file, void* bytes, int count) {
    static_cast<std::string*>(file)->append(static_cast<char*>(bytes), count);
}

}  // namespace

Picture Picture::sharpened() const {
    Picture sharp({_size.width - 2, _size.height - 2});
    for (int y = 1; y < _size.height - 1; y++) {
        for (int x = 1; x < _size.width - 1; x++) {
            const Pixel pixel = at(x, y);
            const Vec3 around =
                (at(x - 1, y).colour + at(x + 1, y).colour + at(x, y - 1).colour + at(x, y + 1).colour) * .25f;
            const Vec3 colour = pixel.colour + (pixel.colour - around) * SHARPNESS;
            // A colour above its alpha would come out brighter than white once divided.
            sharp.at(x - 1, y - 1) = {min(max(colour, {}), all(pixel.alpha)), pixel.alpha};
        }
    }
    return sharp;
}

std::string Picture::encoded(std::string_view ending) const {
    std::vector<uint8_t> bytes;
    for (const Pixel& pixel : _pixels) {
        // The lower limit keeps clear pixels from dividing by 0.
        const Vec3 colour = pixel.colour * (1 / std::max(pixel.alpha, 1e-4f));
        bytes.insert(bytes.end(), {byte(colour.x), byte(colour.y), byte(colour.z), byte(pixel.alpha)});
    }
    std::string file;
    // Any other ending gives a PNG.
    if (ending == ".jpg") {
        stbi_write_jpg_to_func(append, &file, _size.width, _size.height, 4, bytes.data(), JPEG_QUALITY);
    } else {
        stbi_write_png_to_func(append, &file, _size.width, _size.height, 4, bytes.data(), _size.width * 4);
    }
    return file;
}

}  // namespace ovri::art
