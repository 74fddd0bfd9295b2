#include "ovri/world/obj/BossBar.h"

#include "engine/text.h"
#include "ovri/module/language.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/UIEffects.h"

namespace ovri {
namespace {

constexpr double BAR_WIDTH = 250, BAR_HEIGHT = 14, TEXT_SIZE = 18;
constexpr Int16 FIGHT_NOT_OPEN = 1;

/// Factors on the white bar: purple, cyan, green, amber and red.
constexpr TintFactors COLOURS[] = {{0.8, 0.2, 0.9}, {0.17, 0.92, 1}, {0.4, 1, 0.3}, {1, 0.8, 0}, {0.9, 0, 0.15}};

void tintAs(Picture& bar, int layer) {
    const TintFactors& tint = COLOURS[layer - 1];
    setTint(bar, tint.r, tint.g, tint.b);
}

}  // namespace

BossLayer BossLayer::of(Int64 hitPoints, Int64 total) {
    const double layers =
        static_cast<double>(std::clamp<Int64>(hitPoints, 0, total)) * COUNT / static_cast<double>(total);
    const int number = std::max(COUNT - static_cast<int>(layers), 1);
    return {number, layers - (COUNT - number)};
}

BossBar::BossBar(const Options&) {
    put<Picture>(*this, {.file = "image/worldBoss/boss_name.png", .x = -BAR_WIDTH / 2 - 52});
    put<Picture>(*this, {.file = "#common/progress_bg2.png", .stretch = true, .width = 256, .height = 20});
    const auto bar = [this] {
        return put<Picture>(*this, {.file = "image/worldBoss/boss_bar.png",
                                    .stretch = true,
                                    .x = -BAR_WIDTH / 2,
                                    .width = BAR_WIDTH,
                                    .height = BAR_HEIGHT,
                                    .anchor = CENTER_LEFT});
    };
    _back = bar();
    _front = bar();
    _label = put<Label>(*this, {.size = TEXT_SIZE, .outline = Outline{}});
    put<Picture>(*this, {.file = "image/common/line5.png", .stretch = true, .y = -30, .width = 190, .height = 22});
    _time = put<Label>(*this, {.size = TEXT_SIZE, .y = -30});
}

void BossBar::show(const WorldBossMapInfoNotify& info) {
    if (info.maxHp > 0) {
        _total = info.maxHp;
        showHitPoints(info.curHp);
    }
    _timeKey = info.actState == FIGHT_NOT_OPEN ? "common_10053" : "common_10055";
    _left = TimeLeft::fromNow(info.remainTime);
    showTime();
}

void BossBar::showHitPoints(Int64 hitPoints) {
    if (_total <= 0) return;
    hitPoints = std::clamp<Int64>(hitPoints, 0, _total);
    const BossLayer layer = BossLayer::of(hitPoints, _total);
    tintAs(*_front, layer.number);
    _back->setVisible(layer.number < BossLayer::COUNT);
    if (_back->visible()) tintAs(*_back, layer.number + 1);
    _front->setVisible(layer.left > 0);
    _front->setSize({BAR_WIDTH * layer.left, BAR_HEIGHT});
    _label->setText(join(shortNumber(static_cast<double>(hitPoints)), " / ", shortNumber(static_cast<double>(_total))));
}

void BossBar::showTime() {
    _time->setText(join(getLang(_timeKey), formatTime(_left.seconds())));
    if (!_left.over()) rearm("time", 1, [this] { showTime(); });
}

}  // namespace ovri
