#pragma once

#include "engine/geometry.h"

namespace ovri {

/// "name", or "name[postfix]". Empty for an id without a row.
String itemTitle(Int64 itemId);
/// As above, but a weapon part reads "name(三) Lv.12".
String itemTitle(Int64 itemId, int diy, int level);
/// The colour in which its title is written.
Colour itemColour(Int64 itemId);

}  // namespace ovri
