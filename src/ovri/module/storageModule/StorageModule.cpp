/*
 * Opens the storehouse page and names the window after one building. doLoad picks that building,
 * and showTitle reads its name and level again whenever a building upgrade is announced. The
 * chosen building affects the title alone, not the page.
 */
#include "ovri/module/storageModule/StorageModule.h"

#include "ovri/manager/BuildManager.h"
#include "ovri/module/buildModule/BuildingData.h"
#include "ovri/module/language.h"
#include "ovri/module/storageModule/StoragePanel.h"
#include "ovri/net/Proto/Build.h"
#include "ovri/net/Proto/Commander.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {
namespace {

constexpr Int64 FIRST_STOREHOUSE = 106;

}  // namespace

void StorageModule::registerAll() {
    // Output and capacity may change without a stock.
    refreshOn<PlayerAttrNotify, PlayerBuffAddNotify, PlayerBuffRemoveNotify, PlayerBuffChangeNotify>();
    addEvent<BuildUpgrateNotify>([this] { showTitle(); });
}

void StorageModule::initUI() {
    addTab(getLang("storage_title"), [this] { return makePage<StoragePanel>(); });
}

void StorageModule::doLoad(const LoadData& data) {
    const auto& buildings = the<BuildManager>();
    // An opening with other data, or with a building that BuildManager does not know, falls back
    // to the first storehouse.
    const auto* building = data.as<BuildingData>();
    // Links and tasks name no building.
    _slot = building && buildings.getBuildDataById(building->id) ? building->id : FIRST_STOREHOUSE;
    // _slot must be set by now, because the title is made from it.
    showTitle();
    openTab(1);
}

void StorageModule::showTitle() {
    const auto& buildings = the<BuildManager>();
    setTitle(join(buildings.nameOf(_slot), "(Lv.", buildings.levelOf(_slot), ")"));
}

SCREEN(StorageModule)

}  // namespace ovri
