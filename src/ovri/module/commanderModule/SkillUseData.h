#pragma once

#include "ovri/module/LoadData.h"

namespace ovri {

/// What "SkillUseMod" is opened with.
struct SkillUseData {
    Int64 skillId = 0;
    FIELDS(skillId)
};

}  // namespace ovri
