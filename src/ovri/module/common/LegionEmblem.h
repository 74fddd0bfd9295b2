#pragma once

#include "engine/picture.h"

namespace ovri {

/// What a legion has chosen, and its place in the ranking of honour.
struct Emblem {
    Int64 icon = 0;
    Int64 frame = 0;
    Int64 honourPlace = 0;
};

/// That of the player's legion.
Emblem ownEmblem();

/// A legion's emblem: an icon on its backing in a frame, which glows for the first in honour. An id without a row shows
/// what a new legion has. Its anchor is the centre.
class LegionEmblem : public Node {
public:
    static constexpr double SIDE = 110;

    struct Options {
        Emblem emblem;
        double scale = 1;
        PLACE
    };

    explicit LegionEmblem(const Options& options);

    void show(const Emblem& emblem);

private:
    void setGlowing(bool glowing);

    Ref<Picture> _frame, _backing, _icon, _glow;
};

}  // namespace ovri
