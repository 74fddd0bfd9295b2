#pragma once

#include <optional>
#include <vector>

#include "engine/geometry.h"
#include "engine/types.h"

namespace ovri {

class Node;

/// So far a thumb slips on either axis, and still taps.
inline constexpr double TAP_SLIP = 15;

/// The nodes that would keep a touch at that place of the screen from those behind them, if they claimed it; front-most
/// first.
std::vector<const Node*> swallowersAt(Point at);
/// The first of them, if any.
const Node* frontAt(Point at);

/// For whoever sends a request, or does what a second tap would undo: if a tap is being handled, the second of two
/// quick taps there means the same, and does nothing.
void spendTap();
/// Where the last tap was, if a finger has just acted.
std::optional<Point> placeOfTap();
/// For an answer to what the player has ordered there: he has waited for it, so his tap was only a moment ago.
void noteAnswer(Point at);
/// For a question that the player has silenced: whether he can mean it with the tap being handled. Not if, a moment
/// ago, he tapped there for something else, or an answer has only just brought what he taps.
bool isMeantFor(const String& question);
/// For what a tap does a moment later, as with a building that flashes before it opens: it is being handled again.
void resumeTap();

/// For whoever moves or covers what the player looks at: taps on the node count only once he can have seen it, unless
/// his own finger has just brought it.
void letSettle(Node& node);

/// Whether it is the other node, or lies in it.
bool isWithin(const Node* node, const Node* ancestor);

}  // namespace ovri
