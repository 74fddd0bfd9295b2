/*
 * Shows a stack's count above a bar that changes its picture and length with the share of hit
 * points left.
 */
#include "ovri/module/fightModule/FightPlate.h"

#include <algorithm>

namespace ovri {
namespace {

constexpr Size BAR{80, 5};
constexpr double BAR_Y = -20;
constexpr double YELLOW_BELOW = 0.8, RED_UP_TO = 0.4;

// Exactly 0.4 is still red, 0.79 is yellow and 0.8 is green already.
String barPicture(double share) {
    return join("image/fight/fight_hp_",
                share <= RED_UP_TO     ? "red"
                : share < YELLOW_BELOW ? "yellow"
                                       : "green",
                "_line.png");
}

}  // namespace

FightPlate::FightPlate(const Options& options) {
    setScale(0.6);
    _amount = put<Label>(*this, {.text = join(options.amount), .size = 26, .z = 1});
    put<Picture>(
        *this,
        {.file = "image/fight/fight_unit_num_bg.png", .stretch = true, .width = _amount->width() + 10, .height = 32});
    put<Picture>(*this, {.file = "image/fight/fight_hp_bg.png", .stretch = true, .y = BAR_Y, .width = 84, .height = 7});
    // Anchored at its left end, the bar shrinks towards the left. It has no picture before the
    // first showShare().
    _bar = put<Picture>(*this, {.x = -BAR.width / 2, .y = BAR_Y, .anchor = CENTER_LEFT});
    _bar->setName("bar");
}

void FightPlate::showAmount(Int64 amount) {
    _amount->setText(join(amount));
}

void FightPlate::showShare(double share) {
    if (!_bar->setPicture(barPicture(share))) return;
    // The scale is worked out from the size of the picture just set: a share of 0.5 makes it 40
    // wide.
    _bar->setScale(BAR.width * std::clamp(share, 0.0, 1.0) / _bar->width(), BAR.height / _bar->height());
}

}  // namespace ovri
