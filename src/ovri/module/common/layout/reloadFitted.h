#pragma once

#include "widgets/UIListView.h"

namespace ovri {

/// Reloads a list that stands in the column of a box, and makes it as high as its rows: one at least, and `most` before
/// it scrolls. `pitch` is the height of a row with its gap.
void reloadFitted(UIListView& list, std::size_t rows, double pitch, std::size_t most);

}  // namespace ovri
