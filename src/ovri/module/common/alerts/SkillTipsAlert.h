#pragma once

#include "ovri/module/common/alerts/IconTipsAlert.h"

namespace ovri {

/// Tells what a skill does, and from level 1 on how much that comes to.
class SkillTipsAlert : public IconTipsAlert {
public:
    SkillTipsAlert(Int64 skillId, int level);
};

}  // namespace ovri
