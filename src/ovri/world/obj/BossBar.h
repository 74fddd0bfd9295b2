#pragma once

#include <deque>

#include "engine/picture.h"
#include "ovri/net/Proto/WorldBoss.h"
#include "ovri/util/TimeLeft.h"

namespace ovri {

class Label;

/// The hit points of the world boss lie in five layers, each in a colour of its own over that of the next.
struct BossLayer {
    static constexpr int COUNT = 5;

    int number = 1;   // the first to be lost is 1
    double left = 0;  // of this layer, from 0 to 1
    bool operator==(const BossLayer&) const = default;

    /// `total` must be above 0; hit points outside it count as its ends.
    static BossLayer of(Int64 hitPoints, Int64 total);
};

/// What hangs over the world boss during its event: the hit points, and the time until the fight begins or ends.
class BossBar : public Node {
public:
    struct Options {
        PLACE
    };

    explicit BossBar(const Options& options);

    void show(const WorldBossMapInfoNotify& info);
    /// Does nothing before the total is known.
    void showHitPoints(Int64 hitPoints);

private:
    void showTime();

    Ref<Picture> _front, _back;
    Ref<Label> _label, _time;
    Int64 _total = 0;
    const char* _timeKey = "";
    TimeLeft _left;
};

}  // namespace ovri
