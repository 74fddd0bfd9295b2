#include "ovri/world/obj/CityBuilding.h"

#include "ovri/data/WorldTables.h"
#include "ovri/module/screens.h"

namespace ovri {

void CityBuilding::setData(const ChengShiCfg& city, int pos) {
    _info = MapObjectInfo::of(city);
    _pos = pos;
    setAvatar(city.waixing_id);
    updateName({.name = city.name, .level = city.lvl});
}

void CityBuilding::toOpen() {
    open("CityOperationMod", MapPlace{_pos, _info});
}

}  // namespace ovri
