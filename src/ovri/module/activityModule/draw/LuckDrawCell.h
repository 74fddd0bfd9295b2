#pragma once

#include "engine/picture.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

class ItemCell;

/// A prize on a wheel, and the light that falls on it. Its anchor is the centre.
class LuckDrawCell : public Node {
public:
    static constexpr double SIDE = 112;

    struct Options {
        IdAmount prize{};
        PLACE
    };

    explicit LuckDrawCell(const Options& options);

    /// A light that goes glows on for a moment.
    void updateButtonState(bool lit);
    /// This is the one.
    void setBingoState();
    /// Dark at once, whatever it was doing.
    void stopAction();

private:
    Ref<ItemCell> _prize;
    Ref<Picture> _light;
};

}  // namespace ovri
