#include "ovri/module/commanderModule/view/SelectedBuildCell.h"

#include "ovri/manager/BuildManager.h"
#include "ovri/manager/goToSite.h"
#include "ovri/module/common/ModelView.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {
namespace {

constexpr double MINE_SCALE = 0.55;  // mines stand close together

}  // namespace

SelectedBuildCell::SelectedBuildCell(const Options& options) {
    const auto& buildings = the<BuildManager>();
    const JianZhuCfg* slot = buildings.getBuildingCfgById(options.slot);
    if (!slot) return;
    const BuildData* record = buildings.getBuildDataById(options.slot);
    const Int64 type = record ? Int64{record->type} : slot->type;
    const int level = type == BUILD_TYPE_EMPTY_LOT ? 0 : buildings.levelOf(options.slot);
    const bool isMet = level >= options.level, isMine = !slot->change.empty();

    const auto site = put<Node>(*this);
    site->setScale(isMine ? MINE_SCALE : 1);
    put<Picture>(site, {.file = isMet ? "image/player/greenBg.png" : "image/player/redBg.png"});
    if (const auto* kind = buildings.getBuildingTypeCfg(type)) {
        put<ModelView>(site, {.model = kind->model_id, .y = 16, .width = 136, .height = 112});
    }
    if (isMet) return;

    put<UIPushButton>(*this, {.name = join("goto", slot->id),
                              .text = join(level, "/", options.level),
                              .skin = "image/player/btnGoTo.png",
                              .labelSize = 18,
                              .labelOffset = {-8, 0},
                              .x = isMine ? 76.0 : 0.0,
                              .y = isMine ? 0.0 : -42.0,
                              .click = [id = slot->id] { goToSite(id); }});
}

}  // namespace ovri
