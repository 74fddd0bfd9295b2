#pragma once

namespace ovri {

/// What the phone's back key does: a tap on the key that closes or declines what lies in front, or else beside it.
/// False if no window lies over the game.
bool goBack();

}  // namespace ovri
