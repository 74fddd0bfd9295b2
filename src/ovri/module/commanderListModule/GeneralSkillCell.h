#pragma once

#include "engine/node.h"
#include "ovri/manager/CommanderListManager.h"

namespace ovri {

/// A skill slot in the detail window of a general. A tap opens the window that raises it.
class GeneralSkillCell : public Node {
public:
    struct Options {
        GeneralSkill slot;
        std::optional<int> level;  // none for a skill that has never been raised
        int quality = 1;           // the general's
        PLACE
    };

    explicit GeneralSkillCell(const Options& options);
};

}  // namespace ovri
