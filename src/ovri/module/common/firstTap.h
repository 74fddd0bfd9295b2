#pragma once

#include "engine/owner.h"

namespace ovri {

/// False for the second of two quick taps on the keys of one row. Where no question is asked any more, a double tap
/// sends, uses or pays once.
bool isFirstTap(Owner& row);

}  // namespace ovri
