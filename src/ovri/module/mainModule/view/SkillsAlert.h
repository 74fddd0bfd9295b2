#pragma once

#include "engine/picture.h"

namespace ovri {

/// The main screen's picker of the commander's active skills. A tap on one opens its window, just below.
class SkillsAlert : public Node {
public:
    struct Options {
        PLACE
        Callback dismissed;  // by a touch on the dimmed screen
    };

    explicit SkillsAlert(const Options& options);
};

}  // namespace ovri
