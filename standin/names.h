#pragma once

#include "engine/types.h"

namespace ovri {

/// Proposes a commander's name of at most six characters; gender 0 is a man. Numbers that follow each other give names
/// that have no part in common.
String proposeName(int gender, std::size_t number);

}  // namespace ovri
