#pragma once

#include "engine/picture.h"

namespace ovri {

/// The picture of a battlefield. It covers the screen: it takes every touch, and while it is on show the scene beneath
/// is not drawn, which leaves the frame's time to the battle.
class FightGround : public Picture {
public:
    struct Options {
        int stageId = 0;  // without a row, the plain battlefield
        PLACE
    };

    explicit FightGround(const Options& options);

private:
    void onEnter() override;
    void onExit() override;

    std::vector<Weak<Node>> _covered;
};

}  // namespace ovri
