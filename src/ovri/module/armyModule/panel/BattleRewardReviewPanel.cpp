/*
 * Looks up a stage by its battle id, turns its drops into a list of rewards and shows them in a
 * popup titled with the stage's name.
 */
#include "ovri/module/armyModule/panel/BattleRewardReviewPanel.h"

#include "ovri/data/ChapterTables.h"
#include "ovri/module/common/layout/Column.h"
#include "ovri/module/common/view/NamedRewards.h"

namespace ovri {

Ref<Popup> BattleRewardReviewPanel::show(Int64 battleId) {
    const auto* stage = row<ZhanYiCfg>(battleId);
    if (!stage) return nullptr;
    IdAmounts rewards;
    // The rewards keep the order that the drops have in the row.
    for (const StageDrop& drop : stage->jiangli2) rewards.push_back({drop.id, drop.count});
    const auto box = showPopup("ArmyMod", {.title = stage->name, .outside = Outside::Closes}, LAYER::ALERT_LAYER);
    put<NamedRewards>(box->column(), {.rewards = rewards, .pitch = 100, .width = Popup::INNER_WIDTH});
    return box;
}

}  // namespace ovri
