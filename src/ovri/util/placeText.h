#pragma once

#include "engine/text.h"

namespace ovri {

/// The tile of a position number as players read it everywhere: "(211, 240)".
String placeText(Int64 position);

}  // namespace ovri
