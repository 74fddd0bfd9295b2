#include "ovri/world/obj/God.h"

#include <algorithm>

#include "ovri/data/GameDef.h"
#include "ovri/world/obj/ArmoryBuilding.h"
#include "ovri/world/obj/CityBuilding.h"
#include "ovri/world/obj/DecorateBuilding.h"
#include "ovri/world/obj/JuDianBuilding.h"
#include "ovri/world/obj/MoveBuilding.h"
#include "ovri/world/obj/NanMinBuilding.h"
#include "ovri/world/obj/PirateBuilding.h"
#include "ovri/world/obj/ProsperityBuilding.h"
#include "ovri/world/obj/ShipBuilding.h"
#include "ovri/world/obj/WeaponBuilding.h"
#include "ovri/world/obj/WildDecorateBuilding.h"
#include "ovri/world/obj/WildResBuilding.h"
#include "ovri/world/obj/WorldBossBuilding.h"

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
        case WILD_BUILDING: return make<WildBuilding>();
        case WILD_RES_BUILDING: return make<WildResBuilding>();
        case PIRATE_BUILDING: return make<PirateBuilding>();
        case WILD_DECORATE_BUILDING: return make<WildDecorateBuilding>();
        case CITY_BUILDING: return make<CityBuilding>();
        case WORLD_BOSS_BUILDING: return make<WorldBossBuilding>();
    }
    return make<BaseBuilding>();
}

Type getBuildingCls(Int64 buildId) {
    if (buildId == GameDef::BUILDING_PROSPERITY) return PROSPERITY_BUILDING;
    return std::ranges::count(FACTORY_SLOTS, buildId) > 0 ? ARMORY_BUILDING : MAIN_BUILDING;
}

}  // namespace ovri::God
