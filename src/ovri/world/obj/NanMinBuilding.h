#pragma once

#include "ovri/world/obj/BaseBuilding.h"

namespace ovri {

struct NanMinCfg;

/// A refugee, who walks to and fro and waves for help at both ends of his way.
class NanMinBuilding : public BaseBuilding {
public:
    void setData(const NanMinCfg& refugee);

private:
    Action walk(Point from, Point to);
};

}  // namespace ovri
