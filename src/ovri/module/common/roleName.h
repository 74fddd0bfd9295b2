#pragma once

#include <string_view>

#include "engine/types.h"

namespace ovri {

/// What can be kept of a name that a player types for himself: six Chinese characters or twelve letters. A floating
/// line tells him when that is not all of it.
String roleName(std::string_view typed);

}  // namespace ovri
