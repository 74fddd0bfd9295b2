#pragma once

#include <optional>

#include "engine/node.h"
#include "ovri/net/Proto/Research.h"

namespace ovri {

/// The data of RESEARCH_SHOW_TECH_TIPS.
struct TechTip {
    Int64 id = 0;  // of the skill
    std::optional<ResearchListInfo> info;
    FIELDS(id, info)
};

/// Shows over the research window what a technology does, and what its next level costs. Empty for an unknown one.
Ref<Node> showTechTip(Int64 skillId, int level);

}  // namespace ovri
