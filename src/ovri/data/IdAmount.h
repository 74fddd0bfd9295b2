#pragma once

#include <array>
#include <vector>

#include "engine/types.h"

namespace ovri {

/// How tables list rewards and costs: `for (auto [itemId, count] : rank.jiangli)`.
using IdAmount = std::array<Int64, 2>;
using IdAmounts = std::vector<IdAmount>;

}  // namespace ovri
