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

/// The z of all that covers the screens of its layer, from the lowest up.
namespace Order {
inline constexpr double ALERT = 10'000;  // and tooltips
inline constexpr double TIP_OVER_TOOLTIP = ALERT + 1;
inline constexpr double TOUCH_MASK = 11'111;
inline constexpr double FATAL_ALERT = 99'999;
inline constexpr double OPENING_STORY = 111'111;
inline constexpr double CONSOLE = 999'999;
inline constexpr double CURTAIN = 9'999'999;
inline constexpr double WAITING = 99'999'999;
inline constexpr double IDLE_CATCHER = 1e9;  // a tutorial's mask must not keep a touch from it
}  // namespace Order

/// The usual opacity of the backdrop behind a dialog.
inline constexpr double BACKDROP_DIM = 180;

inline Node& layer(LAYER id) {
    return layer(static_cast<int>(id));
}

}  // namespace ovri
