#pragma once

namespace ovri {

/// Shows which pictures on the reels win what in that price tier, over the activity window.
void showCombinations(int tier);

}  // namespace ovri
