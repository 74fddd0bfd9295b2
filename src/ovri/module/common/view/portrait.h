#pragma once

#include "ovri/module/common/AvatarView.h"

namespace ovri {

/// A portrait in a dark square of that side.
Ref<Node> putPortrait(Node& parent, const AvatarPieces& pieces, double side);

}  // namespace ovri
