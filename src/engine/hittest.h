#pragma once

#include <vector>

#include "engine/geometry.h"

namespace ovri {

class Node;

/// So far a thumb slips on either axis, and still taps.
inline constexpr double TAP_SLIP = 15;

/// The nodes that would keep a touch at that place of the screen from those behind them, if they claimed it; front-most
/// first.
std::vector<const Node*> swallowersAt(Point at);
/// The first of them, if any.
const Node* frontAt(Point at);

/// For whoever does something for good, such as sending a request: if a tap is being handled, the second of two quick
/// taps there means the same, and does nothing.
void spendTap();
/// Whether the tap being handled hits a key that has come there, or has become another, so shortly before that nobody
/// may have read it; or while the finger went on tapping. It pays only after a question.
bool isUnread();
/// Whether such a tap is one of a quick row. It may turn a page or close a window, but orders nothing.
bool isDrumming();

/// For whoever moves or covers what the player looks at: taps on the node count only once he can have seen it, unless
/// his own finger has just brought it.
void letSettle(const Node& node);

/// By what a player knows a node again: its words and its picture. Numbers and their plates are left out, so a key that
/// raises something again and again stays the same key, and so are animations.
String lookOf(const Node& node);

/// Whether a finger is on the node or on something in it.
bool isTouched(const Node& node);

/// Whether it is the other node, or lies in it.
bool isWithin(const Node* node, const Node* ancestor);

}  // namespace ovri
