#pragma once

#include "engine/picture.h"

namespace ovri {

/// The flash on an empty tile that was tapped. It tells of its height with CLICK_EFFECT_END.
class WildSelectEffect {
public:
    ~WildSelectEffect() { _flash->dispose(); }

    /// In scene pixels. One that still plays begins anew there.
    void showAt(Point centre);

private:
    Ref<Picture> _flash = placed<Picture>({.file = "image/wildWorld/select_tile_bg.png"});
};

}  // namespace ovri
