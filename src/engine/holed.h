#pragma once

#include "engine/geometry.h"

namespace ovri {

/// A second base for masks with a hole, which do not take every touch that falls on them.
class Holed {
public:
    virtual ~Holed() = default;

    /// Whether a finger there reaches what lies behind, also while another rests on the mask.
    virtual bool isOpenAt(Point at) const = 0;
};

}  // namespace ovri
