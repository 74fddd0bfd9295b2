#pragma once

#include "ovri/module/fightModule/FightObj.h"

namespace ovri {

/// The own side's warship: it sails in, shells its targets, lies still for a while, fades and removes itself.
///
///     put<FightShip>(map, {.done = ...})->enter(from, to, volley);
class FightShip : public Node {
public:
    struct Options {
        PLACE
        Callback done;  // it has arrived and opened fire
    };

    explicit FightShip(const Options& options);

    void enter(Point from, Point to, Volley volley);

private:
    void openFire(const Volley& volley);
    void heaveTo();

    Callback _done;
    Ref<Picture> _wake;
};

}  // namespace ovri
