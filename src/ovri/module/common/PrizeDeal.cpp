/*
 * Deals prizes on a repeating timer. deal() clears the node and starts the ticks, each tick hands
 * one prize to dealOne(), and one further tick reports the end.
 */
#include "ovri/module/common/PrizeDeal.h"

#include "ovri/module/common/view/RewardsCell.h"

namespace ovri {
namespace {

constexpr double INTERVAL = 0.1;

}  // namespace

void PrizeDeal::deal(IdAmounts prizes) {
    cancel("deal");
    // Goes through a copy of the list, since disposing of a cell changes the children.
    for (const auto& cell : std::vector(children())) cell->dispose();
    if (!_hold) _hold.emplace();
    const int count = static_cast<int>(prizes.size());
    // Three prizes take four ticks. The last comes one INTERVAL after the third prize, just as
    // long as its flight, and calls `done`; without prizes the first tick does so.
    every("deal", INTERVAL, {.count = count + 1, .delay = 0},
          [this, count, prizes = std::move(prizes)](const Tick& tick) {
              if (tick.count <= count) return dealOne(prizes[tick.count - 1], tick.count - 1);
              if (_options.done) _options.done();
          });
}

void PrizeDeal::dealOne(const IdAmount& prize, int index) {
    // With 4 columns, index 5 is column 1 of row 1, at (145, -125) by the default pitch. A column
    // count below 1 would break the remainder.
    const int columns = std::max(_options.columns, 1), column = index % columns, row = index / columns;
    const auto cell = put<RewardsCell>(*this, {.x = _options.from.x, .y = _options.from.y});
    cell->updateCell(prize[0], prize[1]);
    cell->run(moveTo(INTERVAL, {column * _options.pitch.width, -row * _options.pitch.height}));
    if (_options.dealt) _options.dealt(*cell, index);
}

}  // namespace ovri
