#pragma once

#include "engine/picture.h"
#include "ovri/data/RoleTables.h"

namespace ovri {

class BlendMovie;
class Text;

/// A level in the list of prosperity: achieved, in progress or not opened yet. The first two lead to its window.
class ProsperityListCell : public Node {
public:
    static constexpr double WIDTH = 630, HEIGHT = 114, GAP = 4;

    ProsperityListCell();

    void show(const FanRongDuLvLCfg& step);
    int getIndex() const { return _level; }
    /// Whether it is the level in progress.
    bool getHanding() const { return _ahead == 1; }

private:
    int _level = 0;
    Int64 _ahead = 0;  // of the level that is activated
    Ref<Picture> _plate, _marker;
    Ref<BlendMovie> _sparkle;
    Ref<Text> _title;
};

}  // namespace ovri
