#pragma once

#include "engine/tables.h"

namespace ovri {

/// An entry of the assistant's menu. It leads to another menu, or starts a guide.
struct JieMianTiaoZhuanCfg {
    static constexpr Int32 MAIN_MENU = 1;

    Int32 id = 0;
    String describe;
    Int32 style = 0;      // its menu
    Int32 yindao = 0;     // the guide; 0 for none
    Int32 zijiemian = 0;  // the menu to which it leads; 0 for none
    TABLE("JieMianTiaoZhuanCfg", id, describe, style, yindao, zijiemian)
};

}  // namespace ovri
