#pragma once

#include "ovri/event/EventName.h"

// What the events of the battles on the world map carry. `pos` is the position number of the attacked tile.

namespace ovri {

/// SEA_WAR_BOMB
struct SeaHit {
    enum Kind { SOLDIER = 1, TANK, AIRCRAFT, VEHICLE };

    int pos = 0;
    int type = SOLDIER;
    double x = 0;  // from the centre of the tile
    double y = 0;
    FIELDS(pos, type, x, y)
};

/// SEA_RANDOM_WAR_BOMB
struct SeaBurst {
    int pos = 0;
    int count = 0;
    FIELDS(pos, count)
};

/// SEA_RANDOM_WAR_JUMP
struct SeaDrop {
    int pos = 0;
    int count = 0;
    FIELDS(pos, count)
    Callback callBack;  // when the last paratrooper has landed; bind() it
};

/// WORLD_BOSS_EFFECT
struct BossAssault {
    int startPos = 0;
    int targetPos = 0;
    FIELDS(startPos, targetPos)
};

}  // namespace ovri
