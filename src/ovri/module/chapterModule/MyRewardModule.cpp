/*
 * Turns each row of the reward table into a band, from its first place to its last with the
 * rewards between, and lists the bands in a popup.
 */
#include "ovri/module/chapterModule/MyRewardModule.h"

#include "ovri/data/WarTables.h"
#include "ovri/module/chapterModule/cell/TeamRewardCell.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

void MyRewardModule::doLoad(const LoadData& /*data*/) {
    RankBands bands;
    for (const auto& [id, places, rewards] : rows<ShaLuJiangLiCfg>()) bands.push_back({places[0], places[1], rewards});
    putRewardBands(popup({.title = getLang("teamBattle_1041")}).column(), bands);
}

SCREEN(MyRewardModule)

}  // namespace ovri
