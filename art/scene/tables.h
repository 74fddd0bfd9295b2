#pragma once

#include <map>
#include <string>
#include <vector>

#include "render/vector.h"

namespace ovri::art {

/// What the game's own tables say about places and pictures. Pictures are rendered to fit them, so both agree.
/// Points are pixels of the home base.
struct Tables {
    struct Avatar {
        std::string path;
        Point centre;  // of the picture, from the object's position
    };
    struct Slot {
        int type;
        Point position;
    };
    struct Walk {
        Point from, to;
    };

    /// Where the stages of a stage map stand, in pixels from its lower left corner.
    struct Route {
        std::vector<Point> road, asides;
    };

    static Tables read(const std::string& folder);

    std::map<int, Avatar> avatars;
    std::vector<Slot> slots;
    std::vector<Point> berths, decorations;
    std::vector<Walk> refugees;
    std::map<int, Route> routes;
};

}  // namespace ovri::art
