/*
 * Lays out a carrier's bars on the left and its equipment on the right, above a footer with two
 * keys. updateData remembers the berth in _index, and the keys act on that. The upgrade key opens
 * a window, while the equipment key and the slots send SHIP_FORMATION_CHANGE, on which ShipModule
 * swaps the view.
 */
#include "ovri/module/shipModule/ShipFleetUI.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/screens.h"

namespace ovri {

ShipFleetUI::ShipFleetUI(const Options& options) {
    constexpr double GAP = 4;
    // The footer reaches past this node by the rim, so the node must lie that far from the left
    // and lower edges. At a display width of 640 and a width of 630 the rim is 5, and the footer
    // covers Footer::HEIGHT - 5 in here.
    const double rim = (display::width() - options.width) / 2, keys = Footer::HEIGHT - rim;
    setSize({options.width, options.height});
    const double panel = (width() - GAP) / 2, right = width() - panel / 2, tall = height() - keys - GAP;
    _bars = put<ShipBars>(*this, {.title = getLang("common_10049"),
                                  .fleetTitle = getLang("ship_fleet_prop_title"),
                                  .fleetHelp = "bdsx",
                                  .y = keys + GAP,
                                  .width = panel,
                                  .height = tall});
    put<Section>(*this, {.title = getLang("ship_formation"), .x = right, .fromTop = 0, .width = panel, .height = tall});
    _slots = put<ShipSlots>(*this, {.x = right, .fromTop = tall / 2 + 22, .fill = [this] { equip(); }});
    put<Footer>(*this, {.buttons = {goldKey("improve", getLang("ship_upgrade"), [this] { improve(); }),
                                    blueKey("formation", getLang("ship_formation"), [this] { equip(); })},
                        .x = -rim,
                        .y = -rim});
}

void ShipFleetUI::updateData(const ShipData& ship, ShipBars::Growth growth) {
    _index = ship.index;
    _bars->show(ship, growth);
    if (auto* type = row<HangMuCfg>(ship.id)) _slots->show(ship.weaponList, type->jinengshangxian);
}

void ShipFleetUI::improve() const {
    // Read anew from ShipManager, so the upgrade window starts from the present data.
    const ShipData* ship = the<ShipManager>().getShipDataByIndex(_index);
    ship ? open("ShipUpgradeMod", *ship) : showKey("ship_none");
}

void ShipFleetUI::equip() const {
    // _index is 0 until a carrier has been shown.
    _index > 0 ? dispatchEvent(EventName::SHIP_FORMATION_CHANGE, EQUIPMENT_VIEW) : showKey("ship_none");
}

}  // namespace ovri
