/*
 * Shows the rewards for a place or a band of places: a title, a medal for a single place, and the
 * reward cells spread evenly below. The constructor builds the fixed parts, and show() fills them
 * from the band. A band whose first and last place are equal counts as a single place, and its
 * title also names who holds it.
 */
#include "ovri/module/cityBattleModule/view/DetailRewardCell.h"

#include "ovri/manager/CityWarManager.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/language.h"
#include "widgets/UIRichText.h"
#include "widgets/fillCells.h"

namespace ovri {
namespace {

constexpr Size SIZE{630, 178};
constexpr const char* PLACES[] = {"冠军奖励", "亚军奖励", "季军奖励"};

// A band of 4 to 10 is titled with "4-10". A single place 2 becomes index 1, the second entry of
// PLACES.
String titleOf(const PaiHangJiangLiCfg& band) {
    const auto [first, last] = band.mingci;
    if (first != last) return getLang("arena_1020", join(first, "-", last));
    // The clamp keeps the index inside PLACES: place 0 is treated as 1, and a single place beyond
    // 3 as 3.
    const auto place = static_cast<std::size_t>(std::clamp<Int64>(first, 1, std::ssize(PLACES)) - 1);
    const auto& names = the<CityWarManager>().getTopThreeList();
    // The list of names may be shorter than three, and an entry may be empty; both read as vacant.
    const String name = place < names.size() ? names[place] : "";
    return join(PLACES[place], "-", name.empty() ? "（虚位以待）" : verbatim(name));
}

}  // namespace

DetailRewardCell::DetailRewardCell() {
    setSize(SIZE);
    putPlate(*this, SIZE);
    put<Picture>(*this, {.file = "#common/bg6.png",
                         .stretch = true,
                         .x = SIZE.width / 2,
                         .fromTop = 24,
                         .width = SIZE.width - 16,
                         .height = 36});
    _medal = put<Picture>(*this, {.x = 40, .fromTop = 24});
    _title = put<Text>(*this,
                       {.style = Text::GOLD, .align = Align::Centre, .x = SIZE.width / 2, .fromTop = 24, .width = 460});
}

void DetailRewardCell::show(const PaiHangJiangLiCfg& band) {
    const auto [first, last] = band.mingci;
    _title->setText(titleOf(band));
    _medal->setVisible(first == last);
    // Set for a single place alone, because the picture's file name is built from that one number.
    if (first == last) _medal->setPicture(join("image/rank/rank", first, ".png"));
    fillCells(
        _rewards, std::span(band.jiangling), [this](int) { return put<RewardsCell>(*this, {.y = 80}); },
        [](RewardsCell& cell, const IdAmount& reward) { cell.updateCell(reward[0], reward[1]); });
    // One more gap than rewards leaves equal room at both ends: two rewards give 630 / 3 = 210, so
    // they stand at 210 and 420.
    const double pitch = SIZE.width / static_cast<double>(band.jiangling.size() + 1);
    // exchange hands out the current x and moves it on by one pitch for the next cell.
    for (double x = pitch; const auto& cell : _rewards) cell->setX(std::exchange(x, x + pitch));
}

}  // namespace ovri
