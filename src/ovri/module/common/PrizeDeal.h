#pragma once

#include "engine/node.h"
#include "ovri/data/IdAmount.h"
#include "ovri/module/common/GainHold.h"

namespace ovri {

/// Deals prizes like cards, one every tenth of a second, into rows. The node's position is the place of the first.
/// Gain tips wait until the prizes have gone, which they would only cover.
///
///     put<PrizeDeal>(box, {.from = {440, -400}, .x = 92, .y = 473})->deal(prizes);
class PrizeDeal : public Node {
public:
    struct Options {
        int columns = 4;
        Size pitch{145, 125};
        Point from{435, -375};  // where each prize starts, from the first place
        PLACE
        std::function<void(Node& cell, int index)> dealt;  // as each starts; they count from 0
        Callback done;                                     // when the last lies in its place
    };

    explicit PrizeDeal(const Options& options) : _options(options) {}

    /// Takes the earlier prizes away, and deals the first at once.
    void deal(IdAmounts prizes);

private:
    /// Who keeps a box that is closed must not hold back the tips.
    void onCleanup() override { _hold.reset(); }
    void dealOne(const IdAmount& prize, int index);

    Options _options;
    std::optional<GainHold> _hold;
};

}  // namespace ovri
