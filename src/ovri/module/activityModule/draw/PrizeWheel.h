#pragma once

#include "ovri/module/activityModule/draw/LuckDrawCell.h"
#include "ovri/module/common/GainHold.h"

namespace ovri {

/// Prizes in a ring, clockwise from the upper left, four in a row. A light runs round it: five laps as fast as it can,
/// then slower and slower, for at least one more, until it stands on the drawn prize. Gain tips wait for that.
class PrizeWheel : public Node {
public:
    static constexpr int COLUMNS = 4;

    struct Options {
        IdAmounts prizes;
        PLACE  // needs a size
        Callback ended;
    };

    explicit PrizeWheel(const Options& options);

    /// Its place in the ring, from 1. Any other ends the draw at once. A wheel that turns starts anew.
    void turnTo(int place);
    /// Ends a draw that is under way, and puts out all lights.
    void stop();
    bool turns() const { return hasTimer("light"); }
    /// The dial inside the ring.
    Node& hub() const { return *_hub; }

private:
    void tick();
    void step();
    void halt();
    void end();
    void finish();
    void putOut();

    std::vector<Ref<LuckDrawCell>> _cells;
    Ref<Node> _hub;
    Ref<Picture> _bulbs;
    Callback _ended;
    std::optional<GainHold> _secret;
    int _drawn = 0;
    int _lit = 0;  // from 1; 0 before the first step
    int _lap = 1;
    int _slowSteps = 0;
    int _ticks = 0;  // since the last step
};

}  // namespace ovri
