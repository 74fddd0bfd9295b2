#pragma once

#include "engine/node.h"

namespace ovri {

/// Shows a short list in cells that the caller keeps. Missing cells are made, with their place in the list counted from
/// 0; those left over are hidden and their timers end.
///
///     fillCells(_rows, costs, [this](int i) { return put<CostRow>(*this, {.y = -40.0 * i}); },
///               [](CostRow& row, const Cost& cost) { row.show(cost); });
template <std::derived_from<Node> Cell, class Entries, class MakeCell, class Fill>
void fillCells(std::vector<Ref<Cell>>& cells, const Entries& entries, MakeCell makeCell, Fill fill) {
    std::size_t used = 0;
    for (const auto& entry : entries) {
        if (used == cells.size()) cells.push_back(makeCell(static_cast<int>(used)));
        Cell& cell = *cells[used++];
        cell.setVisible(true);
        fill(cell, entry);
    }
    for (; used < cells.size(); ++used) {
        cells[used]->setVisible(false);
        cells[used]->forTree([](Node& node) { node.cancelAllTimers(); });
    }
}

}  // namespace ovri
