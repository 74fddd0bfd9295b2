#pragma once

#include <optional>
#include <vector>

#include "engine/geometry.h"

namespace ovri {

class Node;

/// The nodes that would keep a touch at that place of the screen from those behind them, if they claimed it; front-most
/// first.
std::vector<const Node*> swallowersAt(Point at);
/// The first of them, if any.
const Node* frontAt(Point at);

/// For whoever does something for good on a tap, such as sending a request: the second of two quick taps there is not
/// meant for anything. Gives the place of the tap that is being handled, if any.
std::optional<Point> spendTap();
/// For what may mean something else from now on: a finger that has just tapped there does not mean the new.
void surpriseFinger(Point place);

/// Whether a finger is on the node or on something in it.
bool isTouched(const Node& node);

/// Whether it is the other node, or lies in it.
bool isWithin(const Node* node, const Node* ancestor);

}  // namespace ovri
