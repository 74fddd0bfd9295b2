/*
 * Sets up a window with a single tab and writes the building's name and level into its title at
 * each load.
 */
#include "ovri/module/controlCenterModule/ControlCenterModule.h"

#include "ovri/manager/BuildManager.h"
#include "ovri/module/buildModule/BuildingData.h"
#include "ovri/module/controlCenterModule/ControlCenterDesPanel.h"
#include "ovri/module/language.h"

namespace ovri {

void ControlCenterModule::initUI() {
    hideBottomBg();
    addTab(getLang("control_center_info"), [this] { return makePage<ControlCenterDesPanel>(); });
}

void ControlCenterModule::doLoad(const LoadData& data) {
    const auto& buildings = the<BuildManager>();
    const auto* wanted = data.as<BuildingData>();
    // Without building data, or with an id that has no configuration, the control centre itself is
    // shown. The title then reads like "Name(Lv.5)".
    const Int32 slot = wanted && buildings.getBuildingCfgById(wanted->id) ? wanted->id : GameDef::BUILDING_CONTROL;
    setTitle(join(buildings.nameOf(slot), "(Lv.", buildings.levelOf(slot), ")"));
    openTab(1);
}

SCREEN(ControlCenterModule)

}  // namespace ovri
