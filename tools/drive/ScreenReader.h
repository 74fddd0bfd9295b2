#pragma once

#include <vector>

#include "engine/node.h"

namespace ovri {

/// A text that a player can see, and where its middle is.
struct SeenText {
    Point at;
    String text;
};

/// Without those that a window covers. From the top down, then from the left.
std::vector<SeenText> visibleTexts();

/// The middles of the visible nodes that have this name or, blanks aside, show this text: the front-most screen first,
/// and within a screen from the top down, then from the left.
std::vector<Point> visibleControls(std::string_view textOrName);
/// Those of them that a tap would reach.
std::vector<Point> reachableControls(std::string_view textOrName);
/// Whether an action is at work on one of them, or on what holds it.
bool isAnimated(std::string_view textOrName);

/// What keeps a tap from such a control, or from the scene at that place; empty if nothing does.
String coverOf(std::string_view textOrName);
String coverAt(Point at);

/// The open screens, the lowest first, then "alert TYPE" for each alert and tooltip.
std::vector<String> screensAndAlerts();

/// The answers to a question are written "确 定", and its words may break into rows.
String withoutBlanks(std::string_view text);

}  // namespace ovri
