/*
 * Fills a tabbed window with shop offers of carriers for the berth named in _purpose. doLoad
 * stores that purpose first, because the title, the rows and the quality to beat are read from it.
 * When blueprints or the player's level change, updateBadges recounts the better offers per tab
 * and redraws the rows.
 */
#include "ovri/module/shipModule/ShipBuyModule.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/net/Proto/Bag.h"

namespace ovri {
namespace {

/// Each shows the shop type that is its place here.
constexpr const char* TABS[] = {"ship_buy_tab0", "ship_buy_tab1", "ship_buy_tab2", "ship_buy_tab3"};

}  // namespace

void ShipBuyModule::registerAll() {
    addEvent<BagChangeNotify>([this](BagChangeNotify& push) {
        if (ShipManager::changesBlueprints(push)) updateBadges();
    });
    addEvent({EventName::MAIN_ROLELEVEL_CHANGE}, [this] { updateBadges(); });
}

void ShipBuyModule::initUI() {
    for (const char* label : TABS) addTab(getLang(label));
    _list = put<ListOf<ShipBuyCell, HMshangchengCfg>>(body(), {});
    // Tabs count from 1 and shop types from 0, so tab 3 lists type 2; updateBadges makes the same
    // step the other way.
    _list->source = [this] { return the<ShipManager>().getShipShopCfgByType(selectedIndex() - 1); };
    _list->fill = [this](ShipBuyCell& cell, const HMshangchengCfg& good) {
        cell.show({.index = _purpose.shipIndex, .buyType = _purpose.buyType, .shipId = good.id},
                  the<ShipManager>().isBetterShip(good.id, qualityToBeat()));
    };
}

void ShipBuyModule::doLoad(const LoadData& data) {
    const auto* purpose = data.as<ShipBuyData>();
    if (!purpose) return close();
    _purpose = *purpose;
    setTitle(getLang(_purpose.isExchange() ? "ship_change_title" : "ship_buy_title"));
    openTab(_purpose.index);
    updateBadges();
}

void ShipBuyModule::updateBadges() {
    auto& ships = the<ShipManager>();
    // The counts below rest on what the player can buy, so that is worked out first.
    ships.setCanBuyInfos();
    for (int type = 0; type < std::ssize(TABS); ++type)
        setUnread(type + 1, ships.getBetterCountByType(type, qualityToBeat()));
    _list->reload(Keep::Place);
}

int ShipBuyModule::qualityToBeat() const {
    const ShipData* ship = the<ShipManager>().getShipDataByIndex(_purpose.shipIndex);
    auto* type = ship ? row<HangMuCfg>(ship->id) : nullptr;
    return type ? type->color : 0;
}

SCREEN(ShipBuyModule)

}  // namespace ovri
