/*
 * Hides the scene's layers while a battlefield picture is on stage and shows them again once it
 * leaves.
 */
#include "ovri/module/fightModule/FightGround.h"

#include "ovri/data/Layer.h"
#include "ovri/manager/FightManager.h"
#include "ovri/util/NodeUtil.h"
#include "widgets/display.h"

namespace ovri {

FightGround::FightGround(const Options& options) : Picture({.file = FightManager::battlefield(options.stageId)}) {
    if (height() < display::height()) setScale(scaleToHeight(*this, display::height()));
    setTouchEnabled(true);
}

void FightGround::onEnter() {
    for (const LAYER id : CREATED_LAYERS) {
        // SCENE_LAYER itself is hidden too; the layers above it are left alone.
        if (id > LAYER::SCENE_LAYER) continue;
        layer(id).setVisible(false);
        _covered.push_back(refTo(layer(id)));
    }
}

void FightGround::onExit() {
    // The exchange empties the list for the next entry, and a layer that is gone fails to lock.
    for (const auto& covered : std::exchange(_covered, {})) {
        if (const auto node = covered.lock()) node->setVisible(true);
    }
}

}  // namespace ovri
