#pragma once

#include "ovri/data/TeamTables.h"

namespace ovri {

/// One of the legion's technologies as its screens show it. One that was never raised shows its first level, and one
/// at the top its last.
struct ShownTechnology {
    explicit ShownTechnology(Int64 id);

    const KeJiCfg* level = nullptr;  // empty for one that the tables lack
    int reached = 0;
    Int64 experience = 0;
    Int64 needed = 0;  // for the next level
    bool isComplete = false;
    bool isAllowed = false;  // the hall's level is above its own

    /// "命中 Lv.3"
    String title() const;
    String description() const { return level ? level->miaoshu : ""; }
    String icon() const { return level ? level->icon : ""; }
};

}  // namespace ovri
