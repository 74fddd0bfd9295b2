#pragma once

#include "ovri/data/Spot.h"
#include "ovri/event/EventName.h"

// Events of the tutorial, for those who need their data.

namespace ovri::GuideEvent {

/// GUIDE_SHOW_WEAPON: where in the home base the new units come from.
inline constexpr Event<Spot> SHOW_WEAPON{EventName::GUIDE_SHOW_WEAPON.name};
/// GUIDE_ENEMY_COMPLETE: the position of a base on the novice map that has been fought for.
inline constexpr Event<Int32> ENEMY_COMPLETE{EventName::GUIDE_ENEMY_COMPLETE.name};

}  // namespace ovri::GuideEvent
