#pragma once

#include <vector>

#include "engine/node.h"

namespace ovri {

/// A text that a player can see, and where its middle is.
struct SeenText {
    Point at;
    String text;
};

/// From the top down, then from the left.
std::vector<SeenText> visibleTexts();

/// The middles of the visible nodes that show this text or have this name: the front-most screen first, and within a
/// screen from the top down, then from the left.
std::vector<Point> visibleControls(std::string_view textOrName);

}  // namespace ovri
