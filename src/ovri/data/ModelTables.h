#pragma once

#include "engine/tables.h"
#include "ovri/data/Spot.h"

namespace ovri {

/// Something that moves on a model, such as smoke or a pump.
struct AvatarEffect {
    String name;   // of its frames, or of a picture
    double x = 0;  // from the lower left corner of the model's picture
    double y = 0;
    double scale = 1;
    double rate = 6;  // frames a second; 0 is a still picture
    FIELDS(name, x, y, scale, rate)
};

/// The look of a building, a unit or a thing on the map.
struct MoXingCfg {
    Int64 id = 0;
    String path;             // a picture, or "sheet|frames"
    double isAnimation = 0;  // frames a second; 0 is a still picture
    double scale = 1;
    Spot centerPos;  // the picture is drawn at minus this
    Spot headPos;    // of the name plate
    Spot footPos;
    std::vector<AvatarEffect> effects;
    TABLE("MoXingCfg", id, path, isAnimation, scale, centerPos, headPos, footPos, effects)
};

}  // namespace ovri
