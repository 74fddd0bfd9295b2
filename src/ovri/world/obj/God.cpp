#include "ovri/world/obj/God.h"

#include <algorithm>

#include "ovri/data/GameDef.h"
#include "ovri/world/obj/ArmoryBuilding.h"
#include "ovri/world/obj/DecorateBuilding.h"
#include "ovri/world/obj/JuDianBuilding.h"
#include "ovri/world/obj/MoveBuilding.h"
#include "ovri/world/obj/NanMinBuilding.h"
#include "ovri/world/obj/ProsperityBuilding.h"
#include "ovri/world/obj/ShipBuilding.h"
#include "ovri/world/obj/WeaponBuilding.h"

namespace ovri::God {
namespace {

constexpr Int64 FACTORY_SLOTS[] = {102, 103, 117, 118};

}  // namespace

Ref<SceneObject> getObj(Type type) {
    switch (type) {
        case MAIN_BUILDING: return make<MainBuilding>();
        case WEAPON_BUILDING: return make<WeaponBuilding>();
        case DECORATE_BUILDING: return make<DecorateBuilding>();
        case SHIP_BUILDING: return make<ShipBuilding>();
        case JU_DIAN_BUILDING: return make<JuDianBuilding>();
        case NAN_MIN_BUILDING: return make<NanMinBuilding>();
        case PROSPERITY_BUILDING: return make<ProsperityBuilding>();
        case ARMORY_BUILDING: return make<ArmoryBuilding>();
        case MOVE_BUILDING: return make<MoveBuilding>();
        // A type without a class of its own is a model with a name plate.
        default: return make<BaseBuilding>();
    }
}

Type getBuildingCls(Int64 buildId) {
    if (buildId == GameDef::BUILDING_PROSPERITY) return PROSPERITY_BUILDING;
    return std::ranges::count(FACTORY_SLOTS, buildId) > 0 ? ARMORY_BUILDING : MAIN_BUILDING;
}

}  // namespace ovri::God
