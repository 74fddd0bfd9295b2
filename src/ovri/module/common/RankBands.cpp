/*
 * Finds the band a rank falls into, and shows a band as a row with its label and rewards.
 */
#include "ovri/module/common/RankBands.h"

#include "ovri/module/common/view/RewardRow.h"

namespace ovri {
namespace {

constexpr double LABEL_X = 20, LABEL_WIDTH = 140;

}  // namespace

String RankBand::label() const {
    return first == last ? join("第", first, "名：") : join("第", first, "-", last, "名：");
}

const RankBand* bandOf(const RankBands& bands, Int64 rank) {
    // Both ends belong to the band, and the first match wins, so the bands need no order unless
    // they overlap.
    const auto found = std::ranges::find_if(bands, [&](auto& band) { return band.first <= rank && rank <= band.last; });
    // The pointer leads into the caller's vector and holds only while that is neither changed nor
    // destroyed.
    return found == bands.end() ? nullptr : &*found;
}

RankBandRow::RankBandRow(double width)
    : ListRow({.well = false, .width = width}),
      _label(put<Text>(*this, {.style = Text::GOLD, .x = LABEL_X, .y = HEIGHT / 2, .width = LABEL_WIDTH})),
      _rewards(put<RewardRow>(*this, {.x = LABEL_WIDTH, .y = HEIGHT / 2, .width = width - LABEL_WIDTH})) {}

void RankBandRow::show(const RankBand& band) {
    _label->setText(band.label());
    _rewards->show(band.rewards);
}

}  // namespace ovri
