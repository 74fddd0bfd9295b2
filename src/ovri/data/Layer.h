#pragma once

#include "engine/node.h"

namespace ovri {

/// The layers of the scene; a higher id lies above a lower one. The client has those in CREATED_LAYERS.
enum class LAYER {
    UNKNOW_LAYER = 0,
    HELL_LAYER = 1,
    MAGMA_LAYER = 2,
    ORE_LAYER = 3,
    GROUND_LAYER = 4,  // the map's ground
    EFFECT_LAYER = 5,  // effects on the ground
    OBJECT_LAYER = 6,  // buildings and units
    AIR_LAYER = 7,
    CLOUD_LAYER = 8,  // weather
    SKY_LAYER = 9,
    SCENE_LAYER = 10,
    MAIN_LAYER = 11,   // the login screens and the main screen
    FRAME_LAYER = 12,  // windows
    ALERT_LAYER = 13,  // alerts and tips
    PLOT_LAYER = 14,   // the waiting layer, the tutorial, and what must cover everything
};

inline constexpr LAYER CREATED_LAYERS[] = {
    LAYER::SCENE_LAYER,  LAYER::HELL_LAYER,  LAYER::GROUND_LAYER, LAYER::EFFECT_LAYER,
    LAYER::OBJECT_LAYER, LAYER::CLOUD_LAYER, LAYER::SKY_LAYER,    LAYER::MAIN_LAYER,
    LAYER::FRAME_LAYER,  LAYER::ALERT_LAYER, LAYER::PLOT_LAYER,
};

inline Node& layer(LAYER id) {
    return layer(static_cast<int>(id));
}

}  // namespace ovri
