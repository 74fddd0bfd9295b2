#pragma once

#include "engine/node.h"

namespace ovri {

/// The fanfare of a new level: two pictures of words meet between lines of light, in a burst. It removes itself.
class Celebration : public Node {
public:
    struct Options {
        String leftWords, rightWords;
        PLACE
    };

    explicit Celebration(const Options& options);
};

}  // namespace ovri
