#pragma once

#include <variant>

#include "engine/node.h"

namespace ovri {

/// A sheet frame or a file, or with `animated` the name of numbered frames. No name: nothing is shown.
struct ShotPicture {
    String name;
    bool animated = false;
    double rate = 0.1;  // seconds a frame
    double scale = 1;
};

/// What one kind of shot looks and sounds like. Points count from the shot; rotations are clockwise.
struct FireObj {
    /// Frames that play at the muzzle, and nothing else: a machine gun.
    struct Gunfire {
        String frames;
        double rate = 0.1;
        Point scale{1, 1};
        double rotation = 0;
        Point anchor = CENTER;
        bool loop = true;
    };
    struct Flash {
        String frames;
        double rate = 0.1;
        double scale = 1;
        double rotation = 0;
        Point anchor = CENTER;
    };
    struct Shell {
        ShotPicture picture;  // drawn pointing up
        double time = 0.3;
        Point startPt;  // only shapes the curve: a shell always leaves from the shot
        Point targetPt;
        /// How far the curve's control point lies off the middle of the way, or that point itself.
        std::variant<double, Point> bezierSide = 10.0;
        ShotPicture tail;         // a puff for every frame of the flight
        double remainTime = 0.3;  // of a still puff
    };
    struct Burst {
        String frames;
        double rate = 0.1;
        double scale = 1;
        Point at;
        Point anchor = CENTER;
        Int64 audio = 0;
        Weak<Node> container;  // none: the shot itself
    };

    Int64 fireAudio = 0;
    std::optional<Gunfire> gunfire;  // in place of all that follows
    std::optional<Flash> flash;
    std::optional<Shell> shell;
    std::optional<Burst> burst;  // read when the shell lands
};

}  // namespace ovri
