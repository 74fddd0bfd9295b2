#pragma once

#include "engine/picture.h"

namespace ovri {

class BlendMovie;
class Text;

/// A level in the list of prosperity: achieved, in progress or not opened yet. The first two lead to its window.
class ProsperityListCell : public Node {
public:
    static constexpr double WIDTH = 630, HEIGHT = 114, GAP = 4;

    ProsperityListCell();

    void show(int level);

private:
    int _level = 0;
    bool _isOpened = false;
    Ref<Picture> _plate, _marker;
    Ref<BlendMovie> _sparkle;
    Ref<Text> _title;
};

}  // namespace ovri
