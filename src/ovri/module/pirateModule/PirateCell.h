#pragma once

#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/net/Proto/SocialRecords.h"
#include "ovri/util/TimeLeft.h"

namespace ovri {

/// One who holds a stronghold, or stands in line to attack it.
struct PirateFighter {
    MapViewData player;
    Colour legionColour;
    std::optional<TimeLeft> nextAttack;  // of the first in line
};

/// A fighter in the lists of PirateModule. The two sides mirror each other.
class PirateCell : public Node {
public:
    enum class Side { Defender, Attacker };
    static constexpr double WIDTH = 307, HEIGHT = 138, GAP = 5;

    explicit PirateCell(Side side);

    void show(const PirateFighter& fighter);

private:
    void countDown(TimeLeft left);

    Side _side;
    Ref<AvatarView> _head;
    Ref<Picture> _flag;  // for pirates, who have no portrait
    Ref<Text> _name, _legion, _level, _wait;
};

}  // namespace ovri
