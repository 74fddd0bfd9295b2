#include "ovri/module/fightModule/FightExpBar.h"

#include <algorithm>

#include "ovri/data/GameDef.h"
#include "ovri/manager/RoleManager.h"

namespace ovri {
namespace {

constexpr int TICKS = 30;
constexpr double TICK_TIME = 0.03;
constexpr Int64 MOST_EXP = 1'000'000'000'000'000;
constexpr Int64 MOST_LEVEL = 9999;

Int64 expToLeave(int level) {
    const ShengJiCfg* limits = the<RoleManager>().getRoleUpLevelCfg(level);
    return limits ? limits->jingYanMax : 0;
}

}  // namespace

FightExpBar::FightExpBar(const Options& options) : Node(options) {
    const auto& role = the<RoleManager>();
    _level =
        put<Label>(*this, {.text = join("Lv.", role.getLevel()), .size = 20, .colour = COLOR_5, .x = -35, .y = 10});
    _bar = put<Bar>(*this, {.name = "exp",
                            .image = "#common/progress2.png",
                            .background = "#common/progress_nbg2.png",
                            .insets = Rect{5, 12, 1, 1},
                            .padding = {1, 1},
                            .fill = Fill::Clip,
                            .labelSize = 15,
                            .width = 252,
                            .height = 21,
                            .anchor = BOTTOM_LEFT});
    _bar->show(role.getCurExp(), role.getCurMaxExp());
}

void FightExpBar::countUp(Int64 oldLevel, UInt64 oldExp, Int64 gain) {
    const int level = static_cast<int>(std::min(oldLevel, MOST_LEVEL));
    const auto start = static_cast<Int64>(std::min<UInt64>(oldExp, MOST_EXP));
    gain = std::clamp<Int64>(gain, 0, MOST_EXP);

    _level->setText(join("Lv.", level));
    _bar->show(start, expToLeave(level));
    every("UPDATE_EXP_BAR", TICK_TIME, {.count = TICKS}, [this, level, start, gain](const Tick& tick) {
        showGrown(level, start + (gain * tick.count + TICKS - 1) / TICKS);
    });
}

void FightExpBar::showGrown(int oldLevel, Int64 exp) {
    int level = oldLevel;
    for (; level < GameDef::MaxLv && exp >= expToLeave(level); ++level) exp -= expToLeave(level);
    if (level != oldLevel) _level->setText(join("等级", level));
    _bar->show(exp, expToLeave(level));
}

}  // namespace ovri
