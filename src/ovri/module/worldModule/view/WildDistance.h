#pragma once

#include "engine/picture.h"
#include "engine/text.h"
#include "ovri/util/WorldUtil.h"

namespace ovri {

/// The pointer at the screen's edge that tells where and how far the player's base is while it is out of sight. A tap
/// on it goes there. Its position is its tip, in a parent that lies on the screen.
class WildDistance : public Picture {
public:
    struct Options {
        PLACE
    };

    explicit WildDistance(const Options& options);

    /// `centre` is the tile under the camera.
    void updateDistance(Tile centre);

private:
    void place();
    std::vector<Rect> keysOfScreen() const;

    Ref<Label> _text;
    Point _way;  // from the middle of the screen to the base
};

}  // namespace ovri
