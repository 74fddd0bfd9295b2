/*
 * Builds the list of reward bands for a ranking's dialog: putRewardBands sizes and loads the list,
 * and a cell renews its title and rewards for the band it shows.
 */
#include "ovri/module/chapterModule/cell/TeamRewardCell.h"

#include "ovri/module/common/view/NamedRewards.h"
#include "ovri/module/language.h"
#include "widgets/ListOf.h"

namespace ovri {

TeamRewardCell::TeamRewardCell(double width) : Section({.title = " ", .width = width}) {}

void TeamRewardCell::show(const RankBand& band) {
    setTitle(band.first == band.last ? getLang("teamBattle_1050", band.first)
                                     : getLang("teamBattle_1051", band.first, band.last));
    // The rewards are built for one band, so the former ones must go first, or a cell shown twice
    // would hold both.
    if (_rewards) _rewards->dispose();
    _rewards = put<NamedRewards>(*this, {.rewards = band.rewards, .pitch = 150, .width = innerWidth()});
}

void putRewardBands(Column& dialog, const RankBands& bands) {
    constexpr double BAND = 204, DIALOG_FRAME = 340;  // only whole bands are in sight
    // A display 1000 high leaves 660, room for 3 whole bands, so five bands give a list 612 high
    // and two give 408.
    const double room = std::floor((display::height() - DIALOG_FRAME) / BAND);
    const double height = BAND * std::min(room, static_cast<double>(bands.size()));
    const auto list =
        put<ListOf<TeamRewardCell, RankBand>>(dialog, {.name = "bands", .width = dialog.width(), .height = height});
    list->source = [bands] { return bands; };
    list->makeCell = [width = dialog.width()] { return make<TeamRewardCell>(width); };
    list->reload();
}

}  // namespace ovri
