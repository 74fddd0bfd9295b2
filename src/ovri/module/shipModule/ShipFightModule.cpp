/*
 * Opens a popup with the carriers that may go with an army and marks the current choice. doLoad
 * takes the candidates from ShipManager once, and the rows are drawn from that copy. A row's
 * choose() raises SHIP_FIGHT_CHANGE, on which this window shows a message and closes.
 */
#include "ovri/module/shipModule/ShipFightModule.h"

#include "ovri/event/EventName.h"
#include "ovri/module/shipModule/ShipFightData.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

int currentChoice(int armysIndex, ShipAttackType atkType) {
    auto& ships = the<ShipManager>();
    const ShipData* ship = ships.getShipDataByIndex(armysIndex);
    // The army's own berth is kept only under Any and while its carrier isn't busy; else
    // ShipManager names the berth for this attack type.
    const bool stays = atkType == ShipAttackType::Any && ship && ship->status != ShipManager::BUSY;
    return stays ? armysIndex : ships.getFightShipIndex(atkType);
}

}  // namespace

void ShipFightModule::registerAll() {
    addEvent(EventName::SHIP_FIGHT_CHANGE, [this] {
        showKey("ship_fight_success");
        close();
    });
    addEvent<ShipUpgradeRsp>([this](ShipUpgradeRsp& reply) {
        // Only the matching entry of the copy is overwritten, so the order of the rows holds; an
        // upgrade of a carrier outside the list is ignored.
        ShipData* shown = findBy(_ships, &ShipData::index, reply.index);
        const ShipData* ship = the<ShipManager>().getShipDataByIndex(reply.index);
        if (!shown || !ship) return;
        *shown = *ship;
        _list->reload(Keep::Place);
    });
}

void ShipFightModule::doLoad(const LoadData& data) {
    const auto* given = data.as<ShipFightData>();
    // Without data the defaults apply: berth 0, page 0 and atkType 1, thus FreeOnly.
    const ShipFightData army = given ? *given : ShipFightData{};
    const auto atkType = army.atkType == 1 ? ShipAttackType::FreeOnly : ShipAttackType::Any;
    const int chosen = currentChoice(army.shipIndex, atkType);
    _ships = the<ShipManager>().fightCandidates(atkType);

    constexpr double WIDTH = 620, MOST_ROWS = 3.6;
    // An empty list still gets the height of one row for its text; 2 carriers give 2 rows, and 10
    // give 3.6.
    const double rows = std::clamp(static_cast<double>(_ships.size()), 1.0, MOST_ROWS);
    Column& column = popup({.title = getLang("ship_fight_title"), .width = WIDTH}).column();
    _list =
        put<ListOf<ShipFightCell, ShipData>>(column, {.empty = getLang("ship_none"),
                                                      .width = column.width(),
                                                      .height = rows * (ShipFightCell::HEIGHT + ShipFightCell::GAP)});
    _list->source = [this] { return _ships; };
    _list->makeCell = [width = column.width(), army, atkType] {
        return make<ShipFightCell>(width, army.pageType, atkType);
    };
    _list->fill = [chosen](ShipFightCell& cell, const ShipData& ship) { cell.updateData(ship, chosen); };
    _list->reload();
}

SCREEN(ShipFightModule)

}  // namespace ovri
