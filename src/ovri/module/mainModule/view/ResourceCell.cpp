#include "ovri/module/mainModule/view/ResourceCell.h"

#include "engine/format.h"
#include "ovri/module/common/DigitRow.h"
#include "ovri/util/NodeUtil.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

constexpr TintFactors FULL{0.7, 0.3, 0.3}, ROOM_LEFT{0.5, 0.5, 0.5};
constexpr double WIDEST = 65;

}  // namespace

ResourceCell::ResourceCell(const Options& options) {
    setName(join("resource", options.index));
    _fullMark = put<Picture>(*this, {.file = "#main/resource_full.png", .x = 31.5, .y = 1.5});
    _fullMark->setVisible(false);
    put<Picture>(*this, {.file = join("#main/resource_icon_", options.index, ".png"), .y = 1});
    _digits = put<DigitRow>(
        *this, {.type = NumType::Stock, .gap = {-1, 0}, .x = 16, .y = 1, .height = 22, .anchor = CENTER_LEFT});
}

void ResourceCell::updateCellDatas(Int64 stock, Int64 cap) {
    _digits->setText(shortNumber(stock));
    shrinkToWidth(_digits, WIDEST);
    _digits->setFactors(cap <= stock ? FULL : ROOM_LEFT);
    _fullMark->setVisible(cap <= stock);
}

}  // namespace ovri
