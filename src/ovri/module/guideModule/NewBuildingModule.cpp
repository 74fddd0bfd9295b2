#include "ovri/module/guideModule/NewBuildingModule.h"

#include "ovri/manager/BuildManager.h"
#include "ovri/module/common/ModelView.h"
#include "ovri/module/common/TabData.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

void NewBuildingModule::doLoad(const LoadData& data) {
    const auto* which = data.as<TabData>();
    const auto* slot = the<BuildManager>().getBuildingCfgById(which ? which->index : 0);
    const auto* type = slot ? the<BuildManager>().getBuildingTypeCfg(slot->type) : nullptr;
    if (!type) return close();

    ovri::close("BuildMod");
    const auto model = make<ModelView>(ModelView::Options{.model = type->model_id, .width = 300, .height = 210});
    Node& plate = celebrate({.title = "image/guide/new_building_word.png", .picture = model, .sounds = {3017}});
    put<Text>(plate,
              {.text = getLang("guide_22", type->name), .style = Text::NAME, .align = Align::Centre, .width = 500});
    putSureKey(-150);
}

SCREEN(NewBuildingModule)

}  // namespace ovri
