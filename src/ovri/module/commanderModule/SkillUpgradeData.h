#pragma once

#include "engine/fields.h"

namespace ovri {

/// What "SkillUpgradeMod" is opened with.
struct SkillUpgradeData {
    Int64 skillId = 0;
    FIELDS(skillId)
};

}  // namespace ovri
