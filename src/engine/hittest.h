#pragma once

#include <vector>

#include "engine/geometry.h"

namespace ovri {

class Node;

/// The nodes that would keep a touch at that place of the screen from those behind them, if they claimed it; front-most
/// first.
std::vector<const Node*> swallowersAt(Point at);
/// The first of them, if any.
const Node* frontAt(Point at);

/// For whoever does something for good, such as sending a request: if a tap is being handled, the second of two quick
/// taps there means the same, and does nothing.
void spendTap();
/// Whether the tap being handled is one of a quick row that began on another key. It may turn a page or close a window,
/// but orders nothing: nobody has read what it hits.
bool isDrumming();

/// Whether a finger is on the node or on something in it.
bool isTouched(const Node& node);

/// Whether it is the other node, or lies in it.
bool isWithin(const Node* node, const Node* ancestor);

}  // namespace ovri
