#pragma once

#include "ovri/world/obj/BaseBuilding.h"

namespace ovri {

struct MainZhuangShiWuCfg;

/// Something on the home base that is only there to be looked at.
class DecorateBuilding : public BaseBuilding {
public:
    void setData(const MainZhuangShiWuCfg& decoration);
};

}  // namespace ovri
