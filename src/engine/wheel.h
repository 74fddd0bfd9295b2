#pragma once

namespace ovri {

/// A second base for nodes that follow the mouse wheel. It reaches them wherever a finger would.
class WheelTarget {
public:
    virtual ~WheelTarget() = default;

    /// Positive is away from the player. False leaves the turn to what lies around or behind.
    virtual bool followWheel(double turn) = 0;
};

}  // namespace ovri
