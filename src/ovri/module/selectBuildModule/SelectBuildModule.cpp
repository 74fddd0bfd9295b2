#include "ovri/module/selectBuildModule/SelectBuildModule.h"

#include "ovri/manager/BuildManager.h"
#include "ovri/module/common/layout/Vista.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/module/selectBuildModule/BuildInfoCell.h"
#include "ovri/module/selectBuildModule/SelectBuildData.h"

namespace ovri {

void SelectBuildModule::doLoad(const LoadData& data) {
    const auto* lot = data.as<SelectBuildData>();
    if (!lot || !the<BuildManager>().getBuildingCfgById(lot->id)) return close();

    setTitle(getLang("common_build"));
    const auto column = put<Column>(body(), {.x = body().width() / 2, .fromTop = 3});
    for (const auto type : lot->types)
        put<BuildInfoCell>(column)->updateData(static_cast<Int16>(type), static_cast<UInt16>(lot->id));
    Vista::putAbove(*column, "works");
}

SCREEN(SelectBuildModule)

}  // namespace ovri
