#pragma once

#include "ovri/world/obj/BaseBuilding.h"

namespace ovri {

struct NanMinCfg;

/// A refugee, who walks to and fro and waves for help at both ends of his way.
class NanMinBuilding : public BaseBuilding {
public:
    void setData(const NanMinCfg& refugee);
    /// He has been helped: he thanks, fades and leaves the scene.
    void showBubble();
    /// Back to where he set out.
    void runAway(Point from);

private:
    void toOpen() override;
    Action walk(Point from, Point to, double seconds);

    bool _leaving = false;
};

}  // namespace ovri
