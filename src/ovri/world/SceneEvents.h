#pragma once

#include "ovri/data/Spot.h"
#include "ovri/event/EventName.h"
#include "ovri/util/WorldUtil.h"

// What the events of the scene carry. Scaled pixels are scene pixels times the zoom.

namespace ovri {

/// RENDER_SCENE
struct SceneRedraw {
    std::optional<Spot> pt;    // a new focus, in scaled pixels
    bool notStrength = false;  // a step of a drag or a glide: the objects need not be culled at each
    FIELDS(pt, notStrength)
};

/// CHANGE_SCENE
struct SceneChange {
    SceneId id = SceneId::Home;
    std::optional<Tile> pos;    // where to look on a map
    std::optional<Spot> focus;  // where to look at home, in scene pixels
    FIELDS(id, pos, focus)
};

/// SCENE_FOCUS_TO and SCENE_FOCUS_AND_SCALE_TO
struct ScenePan {
    Spot target;                  // in scene pixels
    double time = 0;              // none: at once
    std::optional<double> scale;  // it may lie beyond the player's limits
    FIELDS(target, time, scale)
    Callback callBack;  // not called when another pan takes over; bind() it
};

/// CLICKED_MAP
struct MapTap {
    double px = 0;  // the centre of the tile
    double py = 0;
    int tx = 0;
    int ty = 0;
    FIELDS(px, py, tx, ty)
};

/// SHOW_WEAPON_COUNT
struct WeaponCount {
    Int64 weaponId = 0;
    Int64 count = 0;
    FIELDS(weaponId, count)
};

}  // namespace ovri
