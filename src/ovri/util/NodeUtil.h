#pragma once

#include "engine/node.h"

namespace ovri {

// These return or set the scale at which the node's own size shows as wanted. A side of 0 keeps its scale.
double scaleToWidth(Borrowed<Node> node, double width);
double scaleToHeight(Borrowed<Node> node, double height);
void scaleToSize(Borrowed<Node> node, Size size);
/// Makes the node just small enough for that width, and never larger than it is by itself. For long names.
void shrinkToWidth(Borrowed<Node> node, double width);

/// The screen's width in terms of one that is 960 wide.
inline double FULL_SCREEN_SCALEX() {
    return screenSize().width / 960;
}

/// Of the smallest rectangle around the node's own box and those of its children.
Size getSpriteSize(Borrowed<Node> node);

/// Puts the middle of the node's box on the middle of its parent's, whatever its anchor.
void centreInParent(Borrowed<Node> node);

// For trees whose opacity does not cascade: the node and each descendant are set, and fade, by themselves.
void setTreeOpacity(Borrowed<Node> node, double opacity);
void fadeTreeIn(Borrowed<Node> node, double seconds);
void fadeTreeOut(Borrowed<Node> node, double seconds);

}  // namespace ovri
