#pragma once

#include <span>

#include "engine/bitmap.h"

namespace ovri {

/// Pixels to draw from: a picture file, or made in memory. It needs no device. A renderer copies it to the graphics
/// card when it is first drawn, and again after a lost context.
class Texture : public std::enable_shared_from_this<Texture> {
public:
    /// Transparent all over.
    Texture(int width, int height);
    /// A picture file of that area, decoded when its pixels are first needed.
    Texture(String path, PixelRect area, int density);
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    int width() const { return _area.width; }
    int height() const { return _area.height; }
    PixelRect area() const { return _area; }
    /// Pixels for each design unit.
    int density() const { return _density; }
    const String& path() const { return _path; }

    /// Writes white with these alphas, one byte a pixel and row by row, into a part of the texture.
    void update(PixelRect part, std::span<const UInt8> alphas);
    /// The pixels, for a caller who is about to change that part of them.
    Bitmap& edit(PixelRect part);

    /// A file that turns out to be damaged is one log line and transparent.
    const Bitmap& bitmap() {
        if (_bitmap.pixels.empty()) readFile();
        return _bitmap;
    }
    /// The decoding of the file, for another thread to do ahead. Whoever needs the pixels meanwhile waits for it, or
    /// does it where it has not begun.
    Callback decoding();
    /// Whether it can be drawn without reading its file.
    bool loaded() const { return !_bitmap.pixels.empty() || _onCard; }
    bool damaged() const { return _damaged; }

private:
    friend class CardRenderer;
    friend class SoftRenderer;
    struct Decoding;
    struct OnCard;

    void readFile();

    String _path;  // empty for one made in memory
    PixelRect _area;
    int _density = 1;
    bool _damaged = false;
    Bitmap _bitmap;
    Ref<Decoding> _decoding;     // while another thread may be at it
    PixelRect _changed = _area;  // since a renderer last used it
    Ref<OnCard> _onCard;
};

}  // namespace ovri
