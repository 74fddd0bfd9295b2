#pragma once

#include "engine/animation.h"

// What units, shots and strikes share.

namespace ovri {

/// Asks the fight screen to shake, by so many pixels.
inline constexpr Event<double> MAP_SHAKE{"Map_shake"};
void shakeMap(double amplitude = 6);

/// Silent once the result of the fight is on show.
void playFightSound(int id);

/// Plays frames once on a picture of their own, which then goes.
Ref<Picture> playOnce(Borrowed<Node> parent, std::string_view frames, Point at, double z, FrameOptions options = {});

/// In degrees, clockwise from straight up.
double bearing(Point from, Point to);
/// One unit along a bearing.
Point heading(double degrees);

}  // namespace ovri
