/*
 * Shows entries as a grid by giving the list view one Shelf for each row of cells. The view asks
 * the delegate for the number of rows and for a row by its index; rowAt() gets the shelf through
 * filledRow(), and stock() fills its cells and spreads them. Rows and cell numbers count from 1,
 * entries from 0.
 */
#pragma once

#include "widgets/ListOf.h"
#include "widgets/fillCells.h"

namespace ovri {

/// A ListOf with several cells in each row, spread evenly and reused in the same way. A Cell must have a size.
///
///     _grid = put<GridOf<BagCell, ItemData>>(body(), {.columns = 4, .empty = getLang("bag_noItems_Tips")});
template <std::derived_from<Node> Cell, class Entry>
class GridOf : public ViewOf<Cell, Entry> {
public:
    struct Options {
        String name;
        int columns = 4;
        double gap = 12;  // between the rows
        String empty;
        PLACE  // without a size it fills its parent
    };

    explicit GridOf(const Options& options)
        : ViewOf<Cell, Entry>({.name = options.name,
                               .gap = options.gap,
                               .empty = options.empty,
                               .width = options.width,
                               .height = options.height}),
          _columns(std::max(options.columns, 1)) {
        // Rounds up: 9 entries in 4 columns make 3 rows. _columns is at least 1, so this cannot
        // divide by zero.
        this->setDelegate({.count = [this] { return (count() + _columns - 1) / _columns; },
                           .cell = [this](int index, bool isReload) { return rowAt(index, isReload); }});
    }

private:
    static constexpr double RIM = 5;

    struct Shelf : Node {
        std::vector<Ref<Cell>> cells;
    };

    int count() const { return static_cast<int>(this->entries().size()); }

    Ref<UIListItem> rowAt(int index, bool isReload) {
        // The first entry's key stands for the whole row; row 3 of 4 columns begins at entry 8.
        return this->filledRow(
            index, keyOf(this->entries()[(index - 1) * _columns]), [] { return make<Shelf>(); },
            [&](Node& shelf) { stock(static_cast<Shelf&>(shelf), (index - 1) * _columns, isReload); });
    }

    void stock(Shelf& shelf, int first, bool isReload) {
        double tallest = 0;
        // The last row may be short: with 9 entries and first at 8 the span holds one.
        fillCells(
            shelf.cells, std::span(this->entries()).subspan(first, std::min(_columns, count() - first)),
            [&](int column) {
                auto cell = this->makeCell(first + column + 1, isReload);
                shelf.add(cell);
                return cell;
            },
            [&](Cell& cell, const Entry& entry) {
                this->fill(cell, entry);
                tallest = std::max(tallest, cell.box().height);
            });
        // Divided by the columns, not by the cells present, so a short row keeps to the columns
        // above it. A view 650 wide with 4 columns gives a pitch of 160 and centres at 80, 240,
        // 400 and 560.
        const double pitch = (this->getViewRect().width - 2 * RIM) / _columns;
        shelf.setSize({pitch * _columns, tallest});
        for (double x = pitch / 2; const auto& cell : shelf.cells) {
            cell->setAnchor(CENTER);
            cell->setPosition({std::exchange(x, x + pitch), tallest / 2});
        }
    }

    int _columns;
};

}  // namespace ovri
