#pragma once

#include "engine/types.h"

namespace ovri {

class SceneObject;

/// The factory of scene objects.
namespace God {

enum Type {
    MAIN_BUILDING = 1,
    WILD_BUILDING,      // a player's base on a map
    WILD_RES_BUILDING,  // a mine
    PIRATE_BUILDING,
    WEAPON_BUILDING,  // produced weapons on display
    DECORATE_BUILDING,
    WILD_DECORATE_BUILDING,
    SHIP_BUILDING,     // a berth
    JU_DIAN_BUILDING,  // a stronghold
    NAN_MIN_BUILDING,  // a refugee
    PROSPERITY_BUILDING,
    ARMORY_BUILDING,  // a unit factory
    MOVE_BUILDING,    // a patrol, a vehicle, a flight
    CITY_BUILDING,
    WORLD_BOSS_BUILDING,
};

Ref<SceneObject> getObj(Type type);

/// The type of the building on a slot of the home base.
Type getBuildingCls(Int64 buildId);

}  // namespace God
}  // namespace ovri
