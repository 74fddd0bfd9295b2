/*
 * Shows one panel class twice, once for each ranking.
 */
#include "ovri/module/chapterModule/TeamBattleRankModule.h"

#include "ovri/module/chapterModule/panel/TeamBattleRankPanel.h"

namespace ovri {

void TeamBattleRankModule::initUI() {
    using Ranking = TeamBattleRankPanel::Ranking;
    setTitle("军团战排行榜");
    addTab("军团榜", [this] { return makePage<TeamBattleRankPanel>(Ranking::Legions); });
    addTab("功绩榜", [this] { return makePage<TeamBattleRankPanel>(Ranking::Members); });
}

// Both tabs make a TeamBattleRankPanel, which is what allows the cast; a tab with another page
// would need its own branch.
void TeamBattleRankModule::onSelectedTabFun(int index) {
    static_cast<TeamBattleRankPanel*>(page(index))->begin();
}

SCREEN(TeamBattleRankModule)

}  // namespace ovri
