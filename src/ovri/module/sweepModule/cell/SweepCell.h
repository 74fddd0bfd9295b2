#pragma once

#include "engine/node.h"
#include "ovri/module/sweepModule/SweepRun.h"

namespace ovri {

/// One fight in the sweep window: under way, given up, or over with its rewards, losses and repair. Its anchor is its
/// upper left corner, so it grows downwards.
class SweepCell : public Node {
public:
    static constexpr double WIDTH = 586;

    struct Options {
        int number = 1;
        PLACE
    };

    explicit SweepCell(const Options& options);
    void show(const SweepFight& fight, bool sweeping);

private:
    void putPlate(double height);
    void putOutcome(const SweepFight& fight);

    int _number;
    std::optional<std::tuple<SweepFight::Status, bool, Int64, Int64>> _shown;
};

}  // namespace ovri
