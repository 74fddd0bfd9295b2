#pragma once

#include <span>

#include "engine/node.h"

// What is fired, burns and goes down in the tutorial's first battle. All of it stands in `root`, and ends with it.

namespace ovri {

/// Missiles, one after the other. The targets count from where they are fired.
struct Volley {
    std::span<const Point> targets;
    Point control;  // of their curve
    Point shift;    // of the guns, not of what they hit
};

void fireGroup(Node& root, Point from, const Volley& volley);
/// Two bursts from a helicopter's gun.
void strafe(Node& root, Point from);
void putSmoke(Node& root, Point at);
/// It rolls out from under a rocket.
void putSteam(Node& root, Point at);
/// All ships of the fleet burn out and go down.
void sink(Node& fleet);

}  // namespace ovri
