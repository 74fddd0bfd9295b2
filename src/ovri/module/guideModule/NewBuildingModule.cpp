#include "ovri/module/guideModule/NewBuildingModule.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/common/ModelView.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/world/SceneEvents.h"
#include "ovri/world/manager/SceneManager.h"

namespace ovri {
namespace {

void showSite(Spot site) {
    constexpr double PAN_TIME = 0.5;
    if (the<SceneManager>().getSceneId() != SceneId::Home) return;
    dispatchEvent(EventName::SCENE_FOCUS_TO, {.target = site, .time = PAN_TIME});
}

}  // namespace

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
    putSureKey(-150, [site = Spot{slot->coordinate[0], slot->coordinate[1]}] { showSite(site); });
}

SCREEN(NewBuildingModule)

}  // namespace ovri
