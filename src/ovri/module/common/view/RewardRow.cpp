/*
 * Turns a list of rewards into icon cells at equal steps across the row's width, and adds names
 * below them on request. A call of show() drops the unknown ids first, then fits cells and names
 * to what is left. Both passes use the same list and pitch, which keeps each name under its icon.
 */
#include "ovri/module/common/view/RewardRow.h"

#include "ovri/data/ItemTables.h"
#include "ovri/module/common/itemTitle.h"
#include "widgets/fillCells.h"

namespace ovri {
namespace {

constexpr double LEAST_GAP = 4;

}  // namespace

RewardRow::RewardRow(const Options& options) : _cellSize(options.size), _named(options.named) {
    // The width has to be set before show(), which divides it into the pitch.
    setSize({options.width, 0});
    setCascade(true);
    show(options.rewards);
}

void RewardRow::show(IdAmounts rewards) {
    std::erase_if(rewards, [](const IdAmount& reward) { return !row<DaoJbiaoCfg>(reward[0]); });
    // Three rewards in a width of 640 give a pitch of 160 and stand at 160, 320 and 480. The extra
    // one also keeps the divisor above zero for an empty list.
    const double pitch = width() / static_cast<double>(rewards.size() + 1);
    int place = 0;
    fillCells(
        _cells, rewards, [this](int) { return put<ItemCell>(*this); },
        [&](ItemCell& cell, const IdAmount& reward) {
            cell.setItemDatas(reward[0], reward[1]);
            cell.setSize(std::min(_cellSize, pitch - LEAST_GAP));
            cell.setX(pitch * ++place);
        });
    if (_named) showNames(rewards, pitch);
}

void RewardRow::showNames(const IdAmounts& rewards, double pitch) {
    constexpr double BELOW_ICON = 18;
    int place = 0;
    fillCells(
        _names, rewards,
        [&](int) {
            return put<Text>(*this,
                             {.align = Align::Centre, .y = -_cellSize / 2 - BELOW_ICON, .width = pitch - LEAST_GAP});
        },
        [&](Text& name, const IdAmount& reward) {
            name.setText(itemTitle(reward[0]), itemColour(reward[0]));
            name.setX(pitch * ++place);
        });
}

}  // namespace ovri
