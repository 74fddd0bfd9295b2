#include "ovri/module/shipModule/ShipBars.h"

#include "ovri/manager/ShipManager.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

ShipBars::ShipBars(const Options& options) {
    constexpr double HEAD_HEIGHT = 48, BARS_HEIGHT = 120, MARGIN = Section::PADDING;
    setSize({options.width, options.height});
    const double half = height() / 2, barsTop = (half + HEAD_HEIGHT - BARS_HEIGHT) / 2;
    for (double top = 0; const String& title : {options.title, options.fleetTitle}) {
        put<Section>(*this, {.title = title, .x = width() / 2, .fromTop = top, .width = width(), .height = half - 2});
        top += half + 2;
    }
    _own = put<ArmoryPropertyMovie>(*this, {.x = MARGIN / 2, .fromTop = barsTop - 4});
    _fleet = put<ArmoryPropertyMovie>(*this,
                                      {.iconTint = {0.23, 0.71, 0.89}, .x = MARGIN / 2, .fromTop = half + barsTop - 2});
    if (options.fleetHelp.empty()) return;
    put<HelpButton>(*this,
                    {.help = options.fleetHelp, .boxWidth = 600, .x = width() - 2 * MARGIN, .fromTop = half + 28});
}

void ShipBars::show(const ShipData& ship, Growth growth) {
    const auto& ships = the<ShipManager>();
    auto* type = ships.getShipCfgById(ship.id);
    if (!type) return;
    _own->setData(ships.getKeysAndValues(ship.level, *type, ship.weaponList), ships.getHeights(ship.level, *type),
                  growth);
    _fleet->setData(ships.getFleetKeysAndValues(ship.level, *type, ship.weaponList),
                    ships.getFleetHeights(ship.level, *type), growth);
}

}  // namespace ovri
