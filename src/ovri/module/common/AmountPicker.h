#pragma once

#include "ovri/data/IdAmount.h"
#include "widgets/UIEasySlider.h"

namespace ovri {

/// Chooses a count with "minus", "slider" and "plus". A held button repeats. Its anchor is the centre.
///
///     _picker = put<AmountPicker>(column, {.max = good.max_number, .changed = [this](Int64 count) { showCost(count);
///     }});
class AmountPicker : public Node {
public:
    static constexpr double WIDTH = 500;  // unless given

    struct Options {
        String name;
        Int64 min = 1;
        Int64 max = 1;  // one below `min` counts as `min`
        Int64 count = 1;
        PLACE
        Handler<Int64> changed;  // when the player has chosen another count
    };

    explicit AmountPicker(const Options& options);

    Int64 count() const { return _count; }
    /// Sets all three without a call.
    void setRange(Int64 min, Int64 max, Int64 count);
    /// Calls `changed`, also if the count stays the same.
    void choose(Int64 count);
    void setEnabled(bool enabled);

private:
    void follow(double value);

    Ref<UIEasySlider> _slider;
    Handler<Int64> _changed;
    Int64 _count = 0;
    bool _silent = false;
};

/// How many times the player could pay all of `costs`, and at most `cap`.
Int64 affordable(const IdAmounts& costs, Int64 cap);

}  // namespace ovri
