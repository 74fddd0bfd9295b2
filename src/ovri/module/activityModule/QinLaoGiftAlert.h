#pragma once

namespace ovri {

/// A box over the activity window: the amounts of one resource that earn something. Resources count from 1.
void showGatheringSteps(int resource);

}  // namespace ovri
