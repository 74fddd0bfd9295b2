/*
 * Moves an endless strip with only four cells. In each frame turn() adds the speed to the offset,
 * and when a row has passed, the top cell goes to the bottom with a new item. changeSpeed() takes
 * the reel from gaining speed through racing and braking to the creep, where it fixes the stop.
 * turnTo() and showAt() both call rewind() first, which clears the state of the last turn.
 */
#include "ovri/module/common/Reel.h"

#include "ovri/module/common/view/ItemCell.h"

namespace ovri {
namespace {

constexpr double WIDTH = 120, CREEP = 2;
// The speed is held a little above the top, so that each racing frame counts as one.
constexpr double ABOVE_TOP = 0.1;

}  // namespace

Reel::Reel(const Options& options) : _options(options) {
    setName(options.name);
    setAnchor(CENTER);
    setSize({options.width > 0 ? options.width : WIDTH, ROWS * options.rowHeight});
    setClip(Rect{0, 0, width(), height()});
    _strip = put<Node>(*this);
    // Without items there are no cells, which turnTo() and showAt() check before anything divides
    // by the item count.
    if (options.items.empty()) return;
    for (int row = 0; row <= ROWS; ++row) {
        _cells.push_back({put<ItemCell>(_strip, {.isNum = options.isPrizes, .canClick = options.isPrizes})});
        show(_cells.back(), row + 1);
    }
    rewind();
}

void Reel::turnTo(int place) {
    if (_cells.empty()) return;
    rewind();
    _drawn = wrapped(place);
    every("turn", 0, [this] { turn(); });
}

void Reel::showAt(int place) {
    if (_cells.empty()) return;
    rewind();
    // The first cell gets the place before, so that the asked one stands in the second, the middle
    // row.
    for (int row = 0; Cell & cell : _cells) show(cell, place - 1 + row++);
}

int Reel::wrapped(int place) const {
    // The remainder keeps the sign of its left side, hence the correction. With 8 items, place 9
    // becomes 1, 0 becomes 8 and -4 becomes 4.
    const int count = static_cast<int>(_options.items.size()), rest = (place - 1) % count;
    return (rest < 0 ? rest + count : rest) + 1;
}

void Reel::show(Cell& cell, int place) {
    cell.place = wrapped(place);
    const auto& [itemId, amount] = _options.items[cell.place - 1];
    cell.item->setItemDatas(itemId, amount);
}

/// The rows keep what they show.
void Reel::rewind() {
    cancel("turn");
    _offset = _speed = 0;
    _change = 1;
    _framesAtTop = _rows = 0;
    _stop.reset();
    // During a turn the strip rises while its cells are placed ever lower in it. Both go back
    // together, so the picture stays the same.
    _strip->setY(0);
    for (int row = 0; Cell & cell : _cells)
        cell.item->setPosition({width() / 2, height() - (0.5 + row++) * _options.rowHeight});
}

void Reel::turn() {
    _speed += _change;
    _offset += _speed;
    changeSpeed();
    // One cell a frame is enough as long as the speed stays below the height of a row.
    if (rowsPassed() != _rows) {
        _rows = rowsPassed();
        std::ranges::rotate(_cells, _cells.begin() + 1);
        show(_cells.back(), _rows + ROWS + 1);
        // Cells are placed within the moving strip: at 95 a row, the first one moved gets 285 -
        // 427.5 = -142.5, and with the strip raised by 95 it waits just below the window.
        _cells.back().item->setY(height() - (_rows + ROWS + 0.5) * _options.rowHeight);
    }
    const bool arrived = _stop && _offset >= *_stop;
    // The last step may overshoot, so the strip is set on the stop exactly.
    _strip->setY(arrived ? *_stop : _offset);
    if (!arrived) return;
    // Cancelled before the callback, so that turns() is already false there and a new turn may
    // begin.
    cancel("turn");
    if (_options.stopped) _options.stopped();
}

void Reel::changeSpeed() {
    if (_speed > _options.topSpeed) {
        // With a top of 20, the speed is put back from 21.1 to 20.1 in each racing frame. When
        // braking starts it falls to 19.1, is no longer above the top, and sinks on to the creep.
        _speed = _options.topSpeed + ABOVE_TOP;
        if (_framesAtTop++ >= _options.cruise) _change = -1;
    } else if (_speed < CREEP && _change < 0) {
        _speed = CREEP;
        // With no change left this branch is not entered again, so the stop is fixed once.
        _change = 0;
        _stop = stopFor(_drawn);
    }
}

/// Where that item is next in the middle; after a full turn, if it is there now.
double Reel::stopFor(int place) const {
    const int steps = wrapped(place - _cells[1].place);
    return (rowsPassed() + steps) * _options.rowHeight;
}

}  // namespace ovri
