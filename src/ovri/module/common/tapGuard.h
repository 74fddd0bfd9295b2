#pragma once

#include "engine/node.h"

namespace ovri {

/// Keeps touches from a place for a moment. Where other keys have just come under a finger, its second tap is not meant
/// for them.
void guardFromSecondTap(Borrowed<Node> parent, const Rect& place);

}  // namespace ovri
