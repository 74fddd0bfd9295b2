#pragma once

#include "widgets/UIListView.h"

namespace ovri {

/// One way to reach a goal, such as a place where an item can be had.
struct Pathway {
    Int64 linkId = 0;
    String text;
    String caption;  // of its button
};

/// Adds a numbered row with a button for each way and lays the list out. Without ways the list is left as it is.
void setPathwayToListView(Borrowed<UIListView> list, std::span<const Pathway> ways, const Handler<Int64>& chosen);

}  // namespace ovri
