#pragma once

#include "engine/picture.h"

namespace ovri {

/// The pieces that a player wears, by id; 0 is none.
struct AvatarPieces {
    Int64 head = 0;
    Int64 frame = 0;
    Int64 cap = 0;
    Int64 glasses = 0;
    Int64 pendant = 0;
};

/// Those of the player.
AvatarPieces ownAvatar();

/// What every pendant does, without end.
Action pendantPulse();

/// A player's head with its ornaments, scaled so that the head fills a square box; frame and pendant reach beyond it.
/// Its anchor is the centre.
class AvatarView : public Node {
public:
    static constexpr double HEAD_SIDE = 84, PENDANT_Y = 55;

    struct Options {
        AvatarPieces pieces;
        double side = HEAD_SIDE;
        double frameX = 0;
        double frameY = 0;            // above the centre, at the head's own size
        double pendantY = PENDANT_Y;  // the same
        PLACE
    };

    explicit AvatarView(const Options& options);

    void show(const AvatarPieces& pieces);

private:
    Ref<Picture> _head, _frame, _cap, _pendant, _glasses;
    Int64 _pendantId = 0;
};

}  // namespace ovri
