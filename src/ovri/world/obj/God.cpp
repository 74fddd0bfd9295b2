#include "ovri/world/obj/God.h"

#include <algorithm>

#include "ovri/data/GameDef.h"
#include "ovri/world/obj/BaseBuilding.h"

namespace ovri::God {
namespace {

constexpr Int64 FACTORY_SLOTS[] = {102, 103, 117, 118};

}  // namespace

Ref<SceneObject> getObj(Type type) {
    switch (type) {
        // A type without a class of its own is a model with a name plate.
        default: return make<BaseBuilding>();
    }
}

Type getBuildingCls(Int64 buildId) {
    if (buildId == GameDef::BUILDING_PROSPERITY) return PROSPERITY_BUILDING;
    return std::ranges::count(FACTORY_SLOTS, buildId) > 0 ? ARMORY_BUILDING : MAIN_BUILDING;
}

}  // namespace ovri::God
