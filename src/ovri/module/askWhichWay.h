#pragma once

#include "ovri/module/alert.h"

namespace ovri {

/// A question whose two keys both lead on. A third one, in the corner, leaves all as it is, and so does the back key.
void askWhichWay(AlertOptions question, FinishHandler finish);

}  // namespace ovri
