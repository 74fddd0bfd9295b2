#pragma once

#include "engine/tables.h"

namespace ovri {

/// The pendants of SystemOptionPendantReq. The avatar window offers those of TouXiangCfg instead.
struct ZhuangShiCfg {
    Int32 id = 0;
    Int32 guajian_id = 0;  // the picture
    Int32 lv_guanzhi = 0;  // level of the city office needed
    Int32 lv_vip = 0;      // VIP level needed
    Int32 type = 0;        // 1 common, 2 VIP
    TABLE("ZhuangShiCfg", id, guajian_id, lv_guanzhi, lv_vip, type)
};

}  // namespace ovri
