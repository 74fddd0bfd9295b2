#include "ovri/module/chapterModule/cell/TeamRewardCell.h"

#include "ovri/module/common/language.h"
#include "ovri/module/common/view/NamedRewards.h"
#include "widgets/ListOf.h"

namespace ovri {

TeamRewardCell::TeamRewardCell(double width) : Section({.title = " ", .width = width}) {}

void TeamRewardCell::show(const RankBand& band) {
    setTitle(band.first == band.last ? getLang("teamBattle_1050", band.first)
                                     : getLang("teamBattle_1051", band.first, band.last));
    if (_rewards) _rewards->dispose();
    _rewards = put<NamedRewards>(*this, {.rewards = band.rewards, .pitch = 150, .width = innerWidth()});
}

void putRewardBands(Column& dialog, const RankBands& bands) {
    constexpr double HEIGHT = 590;
    const auto list =
        put<ListOf<TeamRewardCell, RankBand>>(dialog, {.name = "bands", .width = dialog.width(), .height = HEIGHT});
    list->source = [bands] { return bands; };
    list->makeCell = [width = dialog.width()] { return make<TeamRewardCell>(width); };
    list->reload();
}

}  // namespace ovri
