#pragma once

namespace ovri {

/// A box over the activity window: the chests that other players have shared, to be collected before they expire. It
/// asks for them each time.
void showSharedGifts();

}  // namespace ovri
