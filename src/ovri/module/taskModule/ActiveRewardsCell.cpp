/*
 * Shows the reward of one threshold over either the points it takes or the key that claims it. The
 * two lower parts share one spot, and refresh() keeps exactly one of them visible.
 */
#include "ovri/module/taskModule/ActiveRewardsCell.h"

#include "engine/format.h"
#include "ovri/manager/TaskManager.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/language.h"

namespace ovri {

ActiveRewardsCell::ActiveRewardsCell(const Options& options) : _threshold(options.threshold) {
    constexpr double MIDDLE = 55, KEY_Y = 24;
    setSize({2 * MIDDLE, 136});
    // Only the first item of the award is shown; with no configuration or an empty award the place
    // stays bare.
    if (auto* reward = the<TaskManager>().getActiveRewardsCfg(_threshold); reward && !reward->award.empty()) {
        const auto [id, amount] = reward->award.front();
        put<ItemCell>(*this, {.item = {id, amount}, .x = MIDDLE, .y = 96});
    }
    _needed =
        put<Text>(*this, {.text = getLang("task_1037", _threshold), .align = Align::Centre, .x = MIDDLE, .y = KEY_Y});
    _claim = put<ClaimButton>(*this, {.name = join("active", _threshold),
                                      .size = {104, 46},
                                      .waits = true,
                                      .x = MIDDLE,
                                      .y = KEY_Y,
                                      .click = [this] { the<TaskManager>().reqTaskActiveRewardReq(_threshold); }});
}

void ActiveRewardsCell::refresh() {
    const auto& tasks = the<TaskManager>();
    const bool claimed = tasks.getHasGetRewardsInfo(_threshold);
    // A claimed reward counts as reached whatever the points say. With a threshold of 50, 40
    // points show the text, 50 show the key as ready, and after the claim it stays as claimed.
    const bool reached = claimed || tasks.getCurActivePro() >= _threshold;
    _needed->setVisible(!reached);
    _claim->setVisible(reached);
    _claim->setStatus(claimed ? ClaimStatus::CLAIMED : ClaimStatus::READY);
}

}  // namespace ovri
