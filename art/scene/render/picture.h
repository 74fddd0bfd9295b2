#pragma once

#include <string>
#include <vector>

#include "render/view.h"

namespace ovri::art {

/// A colour as on the screen, already multiplied by its alpha.
struct Pixel {
    Vec3 colour;
    float alpha = 0;
};

/// Rendered pixels, row by row from the top.
class Picture {
public:
    explicit Picture(Size size) : _size(size), _pixels(static_cast<size_t>(size.width) * size.height) {}

    Pixel& at(int x, int y) { return _pixels[y * _size.width + x]; }
    const Pixel& at(int x, int y) const { return _pixels[y * _size.width + x]; }

    /// One pixel smaller on every side: the rim only serves as neighbours, so that tiles meet without a seam.
    Picture sharpened() const;

    /// The bytes of a file with that ending, ".png" or ".jpg".
    std::string encoded(std::string_view ending) const;

private:
    Size _size;
    std::vector<Pixel> _pixels;
};

}  // namespace ovri::art
