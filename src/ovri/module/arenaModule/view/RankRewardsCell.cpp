/*
 * Draws a band of ranks with its rewards in a row, then hides the whole cell until its delay is
 * over. A cell can be shown again, as show first clears the old rewards.
 */
#include "ovri/module/arenaModule/view/RankRewardsCell.h"

#include "ovri/module/common/Decor.h"
#include "ovri/module/common/view/RewardsCell.h"
#include "ovri/module/language.h"

namespace ovri {

RankRewardsCell::RankRewardsCell(double width) : Node({.width = width, .height = HEIGHT}) {
    putPlate(*this, size());
    _title = put<Text>(*this, {.style = Text::GOLD, .align = Align::Centre, .x = width / 2, .fromTop = 24});
    _rewards = put<Node>(*this, {.y = 84});
}

void RankRewardsCell::show(const JJCJiangLiCfg& band, double delay) {
    const auto [first, last] = band.rank;
    _title->setText(getLang("arena_1020", first == last ? join(first) : join(first, "-", last)));
    // The loop walks a copy, since disposing of a child can change the list of children.
    for (const auto& old : std::vector(_rewards->children())) old->dispose();
    // Three rewards in a width of 600 stand at 150, 300 and 450.
    const double pitch = width() / static_cast<double>(band.award.size() + 1);
    for (double x = 0; const auto [itemId, count] : band.award)
        put<RewardsCell>(_rewards, {.x = x += pitch})->updateCell(itemId, count);

    setVisible(false);
    rearm("appear", std::max(delay, 0.0), [this] { setVisible(true); });
}

}  // namespace ovri
