#pragma once  // No screen uses this; the gallery shows it.

#include "ovri/data/IdAmount.h"
#include "widgets/UIListView.h"

// Plain item icons, without a tooltip: flying to the player's header, or standing in a list.

namespace ovri {

struct Flight {
    std::optional<Point> from;  // the middle of the screen unless given
    std::optional<Point> to;    // the player's header
    Node* layer = nullptr;      // that of the alerts
};

/// Up to five icons of each item hop out of one place, one after the other, and fly to another.
void showEffectTo(const IdAmounts& items, const Flight& flight = {});
/// Adds the item's icon in the frame of its quality, hidden. Empty for an id without a row.
Ref<Node> createFlyItem(Int64 itemId, Node& layer);
/// Flies one icon, and removes it at the goal.
void showItemTo(Node& icon, Point from, Point to);

struct ListedItem {
    Int64 id = 0;
    Int64 count = 0;
    bool bound = false;
};

/// One row for each item that has a row in the table, `margin` wider than its icon.
void addItemOnList(UIListView& list, std::span<const ListedItem> items, double margin = 0);
Ref<UIListView> createListView(std::span<const ListedItem> items, const UIListView::Options& options,
                               double margin = 0);

}  // namespace ovri
