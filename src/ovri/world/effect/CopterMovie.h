#pragma once

#include "engine/node.h"
#include "ovri/world/effect/BattleSlot.h"

namespace ovri {

class SeaWarBullet;

/// Two helicopters rise from the attacker's ships, hover beside them and fire pairs of rockets for as long as the
/// battle lasts. The node's origin is the target.
class CopterMovie : public Node {
public:
    struct Options {
        BattleSlot slot;
        PLACE
    };

    explicit CopterMovie(const Options& options) : _slot(options.slot) {}

    void show();

private:
    void launch(int number);
    Node& addFigure(double z);
    void firePair(Point from);

    BattleSlot _slot;
    Ref<SeaWarBullet> _gun;
};

}  // namespace ovri
