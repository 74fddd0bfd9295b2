#pragma once

#include "engine/node.h"

namespace ovri {

struct XinPianSkillCfg;

/// The tooltip of what a chip opens once it is complete.
class ChipAuraAlert : public Node {
public:
    /// Does nothing while one is on show, or for an id without a row.
    static void showPage(Int64 skillId);

    explicit ChipAuraAlert(const XinPianSkillCfg& chip);
};

}  // namespace ovri
