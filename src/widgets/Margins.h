#pragma once

namespace ovri {

/// Room at the four sides of something, inside or outside.
struct Margins {
    double left = 0;
    double right = 0;
    double top = 0;
    double bottom = 0;

    double across() const { return left + right; }
    double upright() const { return top + bottom; }
    bool operator==(const Margins&) const = default;
};

}  // namespace ovri
