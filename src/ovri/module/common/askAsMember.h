#pragma once

#include "ovri/module/alert.h"

namespace ovri {

/// For as long as `box` lives, calls `end` when the player gets another post or is thrown out of his legion.
void onPostChange(Node& box, const Callback& end);

/// A question that is withdrawn in those two cases. The result is that of showAlert().
Ref<Node> askAsMember(const AlertOptions& question, FinishHandler finish);

}  // namespace ovri
