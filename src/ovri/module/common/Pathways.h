#pragma once  // No screen uses this; the gallery shows it.

#include "widgets/UIListView.h"

namespace ovri {

/// Adds numbered ways to a goal to the list, each the sentence of a link with a button. `chosen` hears the link's id.
void setPathwayToListView(UIListView& list, std::span<const Int64> linkIds, const Handler<Int64>& chosen);

}  // namespace ovri
