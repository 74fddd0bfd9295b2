/*
 * Draws one fight of a sweep as a plate with a numbered heading, and below it either a single line
 * of state or the full outcome. Each call of show() compares what would be seen with what was
 * drawn last, and only on a difference throws all children away and builds them again. The height
 * follows from the content, so it is worked out before the plate is put.
 */
#include "ovri/module/sweepModule/cell/SweepCell.h"

#include "ovri/data/UnitTables.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/language.h"
#include "ovri/util/Colours.h"

namespace ovri {
namespace {

// SHORT_HEIGHT serves a fight without an outcome. HEIGHT_WITHOUT_LINES includes the row of
// rewards, and REWARD_ROW is what comes off when there is none.
constexpr double SHORT_HEIGHT = 100, HEIGHT_WITHOUT_LINES = 170, REWARD_ROW = 92, LINE = 30;
constexpr double RIM = 14, GAP = 3, LEFT = 40, REWARD_SIZE = 64, REWARD_PITCH = 80;
// From the top
constexpr double PLAQUE = 29, NOTE = 70, REWARDS = 98, FIRST_LINE = 166;

// A loss whose id has no row in the table is left out, so there may be fewer lines than losses.
// The height is therefore reckoned from these lines.
std::vector<String> lossLines(std::span<const FightLoseUnit> losses) {
    std::vector<String> lines;
    for (const FightLoseUnit& loss : losses) {
        if (const auto* unit = row<WuQiCfg>(loss.id))
            lines.push_back(
                getLang("sweep_loss", coloured(join(unit->name, "X", loss.num), qualityColour(unit->pinzhi))));
    }
    return lines;
}

}  // namespace

SweepCell::SweepCell(const Options& options) : _number(options.number) {
    setAnchor(TOP_LEFT);
}

void SweepCell::show(const SweepFight& fight, bool sweeping) {
    // A fight marked as running counts as under way only while the sweep goes on; once it has
    // stopped, the same fight reads as given up.
    const bool underWay = sweeping && fight.status == SweepFight::Status::Running;
    // Most changes concern another fight, and a finger may rest on one of the rewards.
    const std::tuple look{fight.status, underWay, fight.jinbi, fight.jingkuang};
    // The new look is stored and the former one compared in one step. _shown starts empty, so the
    // first call draws in any case.
    if (std::exchange(_shown, look) == look) return;

    removeChildren();
    if (fight.status == SweepFight::Status::Finished) return putOutcome(fight);
    putPlate(SHORT_HEIGHT);
    put<Text>(*this, {.text = underWay ? getLang("sweep_fighting") : getLang("sweep_given_up"),
                      .style = underWay ? Text::GOOD : Text::MUTED,
                      .align = Align::Centre,
                      .x = WIDTH / 2,
                      .fromTop = NOTE});
}

void SweepCell::putPlate(double height) {
    setSize({WIDTH, height});
    put<Picture>(*this, {.file = "#common/bg3.png",
                         .insets = CELL_SCALE9_2,
                         .x = WIDTH / 2,
                         .y = height / 2,
                         .width = WIDTH - 2 * RIM,
                         .height = height - 2 * GAP});
    put<Picture>(*this, {.file = "#common/titleBg2.png",
                         .stretch = true,
                         .x = WIDTH / 2,
                         .fromTop = PLAQUE,
                         .width = 240,
                         .height = 32});
    put<Text>(*this, {.text = getLang("sweep_fight", _number),
                      .style = Text::NAME,
                      .align = Align::Centre,
                      .x = WIDTH / 2,
                      .fromTop = PLAQUE});
}

// Two losses and some rewards give 170 + 30 * 3 = 260, with the losses at 166 and 196 and the
// repair at 226. Without rewards both the height and the lines move up by 92: 168, then 74, 104
// and 134, so the margin below stays 34.
void SweepCell::putOutcome(const SweepFight& fight) {
    const std::vector<ItemReward>& rewards = fight.result.fightReward.itemList;
    const std::vector<String> losses = lossLines(fight.result.atkerLoseUnit);
    const double saved = rewards.empty() ? REWARD_ROW : 0;
    // The one added to the losses is the line for the repair, which is there even when nothing was
    // lost.
    putPlate(HEIGHT_WITHOUT_LINES + LINE * static_cast<double>(losses.size() + 1) - saved);

    // The first reward has its x at 40 + 32 = 72, the next at 152.
    double x = LEFT + REWARD_SIZE / 2;
    for (const ItemReward& reward : rewards) {
        put<ItemCell>(*this, {.item = {reward.id, reward.amount}, .size = REWARD_SIZE, .x = x, .fromTop = REWARDS});
        x += REWARD_PITCH;
    }
    double line = FIRST_LINE - saved;
    for (const String& loss : losses) {
        put<Text>(*this, {.text = loss, .x = LEFT, .fromTop = line});
        line += LINE;
    }
    put<Text>(*this, {.text = getLang("sweep_repair"), .x = LEFT, .fromTop = line});
    put<Price>(*this, {.amount = fight.jinbi, .warns = false, .x = LEFT + 60, .fromTop = line, .anchor = CENTER_LEFT});
    put<Price>(*this, {.itemId = GameDef::ITEM_GEM,
                       .amount = fight.jingkuang,
                       .warns = false,
                       .x = LEFT + 190,
                       .fromTop = line,
                       .anchor = CENTER_LEFT});
}

}  // namespace ovri
