#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/geometry.h"

namespace ovri {

/// Where the middle of one part of an armature is, and how it looks.
struct Pose {
    Point position;
    Point scale{1, 1};
    double degrees = 0;
    double opacity = OPAQUE;

    Pose towards(const Pose& other, double fraction) const;
};

/// One animation of an armature.
struct Motion {
    struct Key {
        double time = 0;
        Pose pose;
    };
    struct Cue {
        double time = 0;
        String event;
    };

    String name;
    double length = 0;
    std::vector<std::vector<Key>> keys;  // for each part, by time
    std::vector<Cue> cues;               // by time

    /// Linear between the keys and held at the ends; nothing for a part without keys.
    std::optional<Pose> poseOf(std::size_t part, double time) const;
};

/// An armature or skeleton file. The parts stand in the order of drawing. A key is time, x, y, scale x, scale y,
/// degrees, opacity and perhaps the name of an event.
///
///     {"parts": {"ray": "#common/ray.png"},
///      "animations": {"glow": {"length": 1.2, "ray": [[0, 0,0, 1,1, 0, 255], [1.2, 0,40, 1,1, 90, 0, "gone"]]}}}
struct Keyframes {
    std::vector<String> pictures;  // one for each part
    std::vector<Motion> motions;

    /// A missing or damaged file is one log line and has neither parts nor motions.
    static Keyframes read(const String& file);
    const Motion* find(std::string_view name) const;
};

}  // namespace ovri
