#pragma once

#include "ovri/world/effect/FireObj.h"

/// The shots of the battles on the world map. Whoever fires a shell still has to aim it.
namespace ovri::guns {

FireObj::Flash cannonFlash(double rotation, double scale = 0.5);
/// Small, fast and straight.
FireObj::Shell lightShell();
FireObj::Shell navalShell(double time, double bend);

FireObj rifle(double rotation, Point anchor = CENTER);
FireObj rocket(double flashRotation);
/// It climbs to the right, or with -1 to the left.
FireObj missile(int scaleX);

}  // namespace ovri::guns
