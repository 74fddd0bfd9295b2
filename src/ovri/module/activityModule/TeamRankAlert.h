#pragma once

namespace ovri {

/// The first ten legions by level, in a box over the activity window. It asks for them each time.
void showTeamRank();

}  // namespace ovri
