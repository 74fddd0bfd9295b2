#include "ovri/module/armyModule/cell/ArmyGuangHuanIcon.h"

#include "ovri/module/common/view/ItemCell.h"
#include "ovri/util/NodeUtil.h"

namespace ovri {

ArmyGuangHuanIcon::ArmyGuangHuanIcon(const Options& options) : GuangHuanCell(options) {
    scaleToSize(put<Picture>(*this, {.file = qualityFrame(1), .x = SIDE / 2, .y = SIDE / 2, .z = -1}), {SIDE, SIDE});
    put<Picture>(*this, {.file = "image/budui/aura_corner.png", .x = SIDE, .anchor = BOTTOM_RIGHT});
}

}  // namespace ovri
