#pragma once

#include "engine/node.h"

namespace ovri {

/// The tapping hand that shows a beginner what to press. It takes no touches.
Ref<Node> putHand(Borrowed<Node> parent, Point at);

}  // namespace ovri
