#pragma once

#include "engine/picture.h"

namespace ovri {

/// A picture of a place in a thin brass frame.
class FramedPicture : public Picture {
public:
    explicit FramedPicture(const Options& options) : Picture(options) {
        put<Picture>(*this, {.file = "image/common/brassFrame.png",
                             .stretch = true,
                             .width = width(),
                             .height = height(),
                             .anchor = BOTTOM_LEFT});
    }
};

}  // namespace ovri
