#pragma once

#include "engine/node.h"
#include "ovri/world/effect/SeaWarEvents.h"

namespace ovri {

/// What falls on one attacked tile, whoever sent it: hits, strings of bombs, paratroopers. Its origin is the centre of
/// the tile.
class BombContainer : public Node {
public:
    using Node::Node;

    /// Dropped while ten are playing.
    void addBomb(const SeaHit& hit);
    void addRandomBomb(int count);
    /// Calls back when the last one has landed.
    void addRandomJump(const Callback& callBack, int count);
    /// The barrage with which a march that was sped up ends.
    void showSpeedBomb();
    bool showsSpeedBomb() const;

private:
    void dropParatrooper(const Callback& landed);
    void continueSpeedBomb();

    int _bombNum = 0;
    int _speedCount = 0;
};

}  // namespace ovri
