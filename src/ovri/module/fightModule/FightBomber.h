#pragma once

#include "ovri/module/fightModule/FightObj.h"

namespace ovri {

/// The plane of an air strike: it crosses the battlefield, bombs its targets on the way, and removes itself.
///
///     put<FightBomber>(map, {.skillType = skill.skillType, .side = side, .done = ...})->enter(from, to, volley);
class FightBomber : public Node {
public:
    struct Options {
        int skillType = 1;
        FightSide side = FightSide::Own;
        PLACE
        Callback done;  // at the end of its flight
    };

    explicit FightBomber(const Options& options);

    /// The enemy's bomber flies from `to` to `from`.
    void enter(Point from, Point to, Volley volley);

private:
    FightSide _side;
    Callback _done;
};

}  // namespace ovri
