#include "ovri/module/fightModule/FightGround.h"

#include "ovri/data/ChapterTables.h"
#include "ovri/data/Layer.h"
#include "ovri/data/MapTables.h"
#include "ovri/util/NodeUtil.h"
#include "widgets/display.h"

namespace ovri {
namespace {

String pictureOf(int stageId) {
    const auto* stage = row<ZhanYiCfg>(stageId);
    const auto* scene = stage ? row<ChangJingCfg>(stage->battlefield()) : nullptr;
    if (!scene) scene = row<ChangJingCfg>(ZhanYiCfg{}.battlefield());
    return scene ? scene->path : "";
}

}  // namespace

FightGround::FightGround(const Options& options) : Picture({.file = pictureOf(options.stageId)}) {
    if (height() < display::height()) setScale(scaleToHeight(*this, display::height()));
    setTouchEnabled(true);
}

void FightGround::onEnter() {
    for (const LAYER id : CREATED_LAYERS) {
        if (id > LAYER::SCENE_LAYER) continue;
        layer(id).setVisible(false);
        _covered.push_back(refTo(layer(id)));
    }
}

void FightGround::onExit() {
    for (const auto& covered : std::exchange(_covered, {})) {
        if (const auto node = covered.lock()) node->setVisible(true);
    }
}

}  // namespace ovri
