#pragma once

namespace ovri {

/// Where an account stands in the tutorial, beside its `guideId`.
struct Lessons {
    int step = 0;
    bool isOut = false;  // of the novice village
    bool rewarded = false;
    bool welcomed = false;
};

}  // namespace ovri
