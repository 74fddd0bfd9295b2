#pragma once

#include "engine/format.h"
#include "ovri/manager/BuildManager.h"

namespace ovri {

/// The name of a building, with its level if it has one: neither a new site nor cleared ground does.
inline String headlineOf(Int64 slot) {
    const auto& buildings = the<BuildManager>();
    const int level = buildings.levelOf(slot);
    const bool hasLevel = level > 0 && buildings.typeOf(slot) != BUILD_TYPE_EMPTY_LOT;
    return buildings.nameOf(slot) + (hasLevel ? join(" Lv.", level) : "");
}

}  // namespace ovri
