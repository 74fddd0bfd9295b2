/*
 * Shows the current stage between its neighbours with a few plates that are used again and again.
 * show relabels the plates that leave the window of stages, then sends each to its slot through
 * place, which also picks picture, scale and visibility. A tap only reports the distance to the
 * current stage; the selector does not move by itself.
 */
#include "ovri/module/smallGameModule/StageSelector.h"

#include "ovri/data/TrainingTables.h"
#include "ovri/module/language.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

// At stage 1 the three slots hold stages 1 to 3, so ways from -1 up to 2 are needed, not just -1
// to 1.
constexpr int ICONS = 4;
constexpr double GAP = 190, SIDE_SCALE = 0.8, MOVE_TIME = 0.5;

}  // namespace

StageIcon::StageIcon(const Options& options) : Picture({.file = "image/commanderList/smallGame/stagebtn2.png"}) {
    const Point middle = size().centre();
    _label = put<Text>(*this, {.align = Align::Centre, .x = middle.x, .y = middle.y, .width = width() - 30});
    setCascade(true);
    setStage(options.stage);
}

void StageIcon::setStage(int stage) {
    if (stage == _stage) return;
    _stage = stage;
    _label->setText(getLang("smallGame_18", stage));
}

StageSelector::StageSelector(const Options& options) : _stage(options.stage) {
    for (int way = -1; way < ICONS - 1; ++way) {
        const auto icon = put<StageIcon>(*this, {.stage = _stage + way});
        onTap(icon, {.swallow = false},
              [this, tapped = options.tapped, icon = icon.get()] { tapped(icon->stage() - _stage); });
        _icons.push_back(icon);
    }
    show(_stage, Glide::No);
}

void StageSelector::show(int stage, Glide glide) {
    // The icon that falls out of sight on one side comes in on the other.
    for (const auto& icon : _icons) {
        int shown = icon->stage();
        while (shown < stage - 1) shown += ICONS;
        while (shown >= stage - 1 + ICONS) shown -= ICONS;
        if (shown == icon->stage()) continue;
        icon->setStage(shown);
        // _stage is still the old one here, so the plate starts beyond the edge. From stage 5 to
        // 4, plate 7 becomes 3, starts at slot -2 and glides to -1.
        place(*icon, Glide::No);
    }
    _stage = stage;
    for (const auto& icon : _icons) place(*icon, glide);
}

void StageSelector::place(StageIcon& icon, Glide glide) const {
    // At stage 1 the slots shift by one: stage 1 stands at x -190 and stage 2 in the middle.
    const int way = icon.stage() - _stage, slot = _stage == 1 ? way - 1 : way;
    const Point goal{GAP * slot, 0};
    const double scale = way == 0 ? 1 : SIDE_SCALE;
    icon.setPicture(way == 0 ? "image/commanderList/smallGame/stagebtn1.png"
                             : "image/commanderList/smallGame/stagebtn2.png");
    icon.setVisible(std::abs(slot) <= 1 && row<XunLianYingCfg>(icon.stage()));
    // An earlier glide would otherwise go on pulling the plate to its old goal.
    icon.stopAll();
    if (glide == Glide::Yes) {
        icon.run(sequence({moveTo(MOVE_TIME, goal), scaleTo(MOVE_TIME, scale)}));
    } else {
        icon.setPosition(goal);
        icon.setScale(scale);
    }
}

}  // namespace ovri
