#pragma once

#include <optional>

#include "ovri/module/LoadData.h"

namespace ovri {

/// What "CommanderMod" is opened with, unless a TabData says enough.
struct CommanderData {
    int index = 1;              // the tab
    std::optional<int> param1;  // the menu within the tab of chips or auras
    FIELDS(index, param1)
};

}  // namespace ovri
