/*
 * Takes a slot's coordinate from its table row and has WorldManager show that tile of the home
 * scene; without a row nothing changes.
 */
#include "ovri/manager/goToSite.h"

#include "ovri/data/BuildTables.h"
#include "ovri/manager/WorldManager.h"

namespace ovri {

void goToSite(Int64 slot) {
    constexpr double PAN_TIME = 0.3;
    const auto* site = row<JianZhuCfg>(slot);
    if (!site) return;
    const auto [x, y] = site->coordinate;
    the<WorldManager>().changeScene(SceneId::Home, Tile{static_cast<int>(x), static_cast<int>(y)}, PAN_TIME);
}

}  // namespace ovri
