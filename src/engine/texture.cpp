#include "engine/texture.h"

#include <mutex>

#include "engine/log.h"

namespace ovri {

struct Texture::Decoding {
    String path;
    std::once_flag once;
    std::optional<Bitmap> bitmap;

    void run() {
        std::call_once(once, [this] { bitmap = decodeImage(path); });
    }
};

Texture::Texture(int width, int height) : _area{0, 0, width, height}, _bitmap(width, height) {}

Texture::Texture(String path, PixelRect area, int density) : _path(std::move(path)), _area(area), _density(density) {}

void Texture::update(PixelRect part, std::span<const UInt8> alphas) {
    if (part.empty()) return;
    if (part.intersected(_area) != part || std::ssize(alphas) < part.width * part.height) {
        throw Error("Texture::update: the pixels do not fit");
    }
    Bitmap& target = edit(part);
    for (int y = 0; y < part.height; ++y) {
        std::ranges::transform(alphas.subspan(y * part.width, part.width), target.row(part.y + y) + part.x,
                               [](UInt8 alpha) { return alpha * Pixel{0x01010101}; });
    }
}

Bitmap& Texture::edit(PixelRect part) {
    bitmap();
    _changed = _changed.united(part);
    return _bitmap;
}

Callback Texture::decoding() {
    if (!_decoding) _decoding = std::make_shared<Decoding>(_path);
    return [decoding = _decoding] { decoding->run(); };
}

void Texture::readFile() {
    decoding()();
    const auto done = std::exchange(_decoding, nullptr);
    _damaged = !done->bitmap || done->bitmap->area() != _area;
    if (_damaged) logOnce("damaged picture: " + _path);
    _bitmap = _damaged ? Bitmap(width(), height()) : std::move(*done->bitmap);
}

}  // namespace ovri
