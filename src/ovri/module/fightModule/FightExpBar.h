#pragma once

#include "widgets/Bar.h"

namespace ovri {

/// The commander's level and experience on the result of a fight. Its position is the lower left corner of the bar.
class FightExpBar : public Node {
public:
    /// Shows what the player has now.
    explicit FightExpBar(const Options& options);

    /// Starts from what he had before the fight, and counts the gain up, through as many levels as it reaches.
    void countUp(Int64 oldLevel, UInt64 oldExp, Int64 gain);

private:
    void showGrown(int oldLevel, Int64 exp);

    Ref<Label> _level;
    Ref<Bar> _bar;
};

}  // namespace ovri
