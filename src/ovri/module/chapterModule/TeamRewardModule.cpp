/*
 * Lists what a legion's place in the war ranking wins, one band for each table row, with a note
 * after the bands.
 */
#include "ovri/module/chapterModule/TeamRewardModule.h"

#include "ovri/data/WarTables.h"
#include "ovri/module/chapterModule/cell/TeamRewardCell.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

void TeamRewardModule::doLoad(const LoadData& /*data*/) {
    Column& column = popup({.title = getLang("teamBattle_1040")}).column();
    RankBands bands;
    // The two numbers in mingci are the ends of the band, and allRewards supplies what the row
    // grants.
    for (const auto& band : rows<JunTuanPaiMingJiangLiCfg>())
        bands.push_back({band.mingci[0], band.mingci[1], band.allRewards()});
    putRewardBands(column, bands);
    put<Text>(column, {.text = getLang("teamBattle_1052"), .align = Align::Centre, .width = column.width()});
}

SCREEN(TeamRewardModule)

}  // namespace ovri
