/*
 * Lays out one step as a list row, with the claim key at its side and the rewards in one of three
 * looks. Everything but the key's status is fixed in the constructor; setStatus passes later
 * changes on to the key.
 */
#include "ovri/module/activityModule/StepRow.h"

#include "ovri/module/common/ClaimButton.h"
#include "ovri/module/common/layout/Price.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/common/view/NamedRewards.h"

namespace ovri {
namespace {

constexpr double LEFT = 20, TITLE_LINE = 26;
constexpr double SMALL_ICON = 62, NAMED_PITCH = 112;

double heightOf(StepRow::Look look) {
    return look == StepRow::Look::Names ? 150 : look == StepRow::Look::Icons ? 118 : 128;
}

}  // namespace

StepRow::StepRow(const Step& step, Look look, double width, Callback claim)
    : ListRow({.well = look == Look::Item, .title = step.title, .width = width, .height = heightOf(look)}),
      _claim(putAside<ClaimButton>({.waits = true, .click = std::move(claim)})) {
    // The price takes the place of the missing title.
    if (step.title.empty()) {
        put<Price>(*this,
                   {.amount = step.goal, .warns = false, .x = LEFT + 6, .fromTop = TITLE_LINE, .anchor = CENTER_LEFT});
    }
    // A step without rewards falls through to the loop at the end, which then puts nothing.
    if (look == Look::Item && !step.rewards.empty()) {
        showItem(step.rewards.front()[0], step.rewards.front()[1]);
        putUnder<Text>({.text = step.title, .style = Text::GOLD});
        return;
    }
    if (look == Look::Names) {
        // The room grows with the rewards: three of them take 336.
        const double room = NAMED_PITCH * static_cast<double>(step.rewards.size());
        put<NamedRewards>(*this, {.rewards = step.rewards, .pitch = NAMED_PITCH, .x = 14, .y = -2, .width = room})
            ->setScale(0.94);
        return;
    }
    // x is the centre of an icon: the first stands at 20 + 31 = 51, the next 74 further on, at
    // 125.
    for (double x = LEFT + SMALL_ICON / 2; const auto [id, amount] : step.rewards) {
        put<ItemCell>(*this, {.item = {id, amount}, .size = SMALL_ICON, .x = x, .y = SMALL_ICON / 2 + 12});
        x += SMALL_ICON + 12;
    }
}

void StepRow::setStatus(Int64 status) {
    _claim->setStatus(status);
}

}  // namespace ovri
