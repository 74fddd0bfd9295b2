#pragma once

#include "engine/node.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

class ItemCell;

/// One reel of a slot machine: an endless strip of items, of which three rows show. It gathers speed, races for a
/// while, brakes, and creeps on until the drawn item stands in the middle row. Its anchor is the centre.
///
///     _reels[0] = put<Reel>(machine, {.items = symbols, .cruise = 80, .x = 90, .y = 150, .width = 130});
///     _reels[0]->turnTo(reply.index1);
class Reel : public Node {
public:
    struct Options {
        String name;
        IdAmounts items;  // the strip, from its top
        double rowHeight = 95;
        int topSpeed = 20;     // in units a frame
        int cruise = 80;       // frames at that speed
        bool isPrizes = true;  // with amounts and tooltips; else mere symbols
        PLACE
        Callback stopped;
    };

    explicit Reel(const Options& options);

    /// The place of the drawn item in the strip, from 1. It wraps round the strip.
    void turnTo(int place);
    /// Stands there at once, and calls nothing.
    void showAt(int place);
    bool turns() const { return hasTimer("turn"); }

private:
    static constexpr int ROWS = 3;

    struct Cell {
        Ref<ItemCell> item;
        int place = 0;
    };

    int wrapped(int place) const;
    void show(Cell& cell, int place);
    void rewind();
    void turn();
    void changeSpeed();
    double stopFor(int place) const;
    int rowsPassed() const { return static_cast<int>(_offset / _options.rowHeight); }

    Options _options;
    Ref<Node> _strip;
    std::vector<Cell> _cells;  // from the top; the last waits below the window
    double _offset = 0, _speed = 0;
    int _change = 1;  // of the speed, in each frame
    int _framesAtTop = 0, _rows = 0, _drawn = 1;
    std::optional<double> _stop;
};

}  // namespace ovri
