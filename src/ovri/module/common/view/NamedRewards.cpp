/*
 * Builds a centred row of reward cells once, in the constructor, and closes up the cells when they
 * would not fit.
 */
#include "ovri/module/common/view/NamedRewards.h"

#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/view/RewardsCell.h"

namespace ovri {

NamedRewards::NamedRewards(const Options& options) {
    constexpr double HEIGHT = 120, ICON_Y = 78, LEAST_PITCH = 90;
    setSize({options.width, HEIGHT});
    IdAmounts rewards = options.rewards;
    std::erase_if(rewards, [](const IdAmount& reward) { return itemTitle(reward[0]).empty(); });

    const double count = static_cast<double>(rewards.size());
    // Rewards without a title are gone by now, so they take no room; max() avoids dividing by zero
    // when none is left. Five rewards in a width of 300 get a pitch of 60, a scale of 2/3 and a
    // first x of 30. Each cell is then 86 wide before scaling.
    const double pitch = std::min(options.pitch, width() / std::max(count, 1.0));
    const double scale = std::min(1.0, pitch / LEAST_PITCH);
    for (double x = (width() - pitch * (count - 1)) / 2; const auto [id, amount] : rewards) {
        const auto cell =
            put<RewardsCell>(*this, {.x = std::exchange(x, x + pitch), .y = ICON_Y, .width = pitch / scale - 4});
        cell->updateCell(id, amount).setAmountLebel(itemTitle(id)).setScale(scale);
    }
}

}  // namespace ovri
