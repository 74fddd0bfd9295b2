#pragma once

#include "engine/bitmap.h"

namespace ovri {

class Texture;

/// What a picture name stands for: a part of a sheet, or a whole file.
struct Frame {
    Ref<Texture> texture;
    PixelRect source;
    Size size;  // in design units
    String name;
};

}  // namespace ovri
