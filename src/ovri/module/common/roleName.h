#pragma once

#include "ovri/util/TextUtil.h"

namespace ovri {

/// What can be kept of a name: six Chinese characters or twelve letters.
CutText fitRoleName(std::string_view name);
/// The same of one that a player types for himself. A floating line tells him when that is not all of it.
String typedRoleName(std::string_view typed);

}  // namespace ovri
