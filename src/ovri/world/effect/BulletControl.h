#pragma once  // No screen uses this; the gallery shows it.

#include "engine/node.h"

namespace ovri {

/// Scattered shellfire from ships, three shells of each in the air at a time. Its origin is the target, whose bomb
/// container shows the hits.
class BulletControl : public Node {
public:
    struct Options {
        std::vector<Point> firePoints;  // where the ships lie
        int radius = 50;                // of the hits
        int pos = 0;                    // of the attacked tile
        PLACE
    };

    explicit BulletControl(const Options& options)
        : _firePoints(options.firePoints), _radius(options.radius), _pos(options.pos) {}

    void start();
    /// The shells in the air still land.
    void ceaseFire() { _isStop = true; }

private:
    void launch();

    std::vector<Point> _firePoints;
    int _radius;
    int _pos;
    bool _isStop = false;
};

}  // namespace ovri
