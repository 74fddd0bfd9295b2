/*
 * Plays a short banner in which the figure of power runs from the old value to the new. doLoad
 * builds the parts afresh, then starts two things side by side: the entrance, which leads into the
 * sweep of light, and the scroll of 20 steps. The last step starts the fade, and the end of the
 * fade closes the screen.
 */
#include "ovri/module/powerUpModule/PowerUpEffectModule.h"

#include <cmath>

#include "engine/animation.h"
#include "engine/picture.h"
#include "ovri/module/common/DigitRow.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr int STEPS = 20;
constexpr double BELOW_CENTRE = 280, WORD_GAP = 20, WORD_MARGIN = 11;
constexpr double FAINT = 100, SWEEP_TIME = 0.3, SWEEP_WAY = 640, FADE_TIME = 0.3;

}  // namespace

void PowerUpEffectModule::doLoad(const LoadData& data) {
    const auto* change = data.as<PowerChange>();
    if (!change) return close();
    _change = *change;
    putParts();
    showFigure(static_cast<double>(_change.oldPower));
    _stepsLeft = STEPS;
    // Opening the banner again while it still rolls must start a single new run, matching the
    // reset of _stepsLeft.
    cancel("scroll");
    every("scroll", 0, {.count = STEPS}, [this] { scroll(); });
    enter();
}

void PowerUpEffectModule::putParts() {
    // Clears what an earlier run left, including the light that sweep fades out but does not
    // remove.
    _root->removeChildren();
    _root->setPosition({display::cx(), display::cy() - BELOW_CENTRE});
    _background = put<Picture>(_root, {.file = "image/common/bg4.png"});
    _group = put<Node>(_root, {.z = 1});
    _word = put<Picture>(_group, {.file = "word/zhandouli.png", .scale = 1.2, .anchor = CENTER_LEFT});
    _figure = put<DigitRow>(_group, {.type = NumType::Power, .height = 38, .anchor = CENTER_LEFT});
    _difference = put<DigitRow>(
        _root,
        {.type = difference() >= 0 ? NumType::PowerAdd : NumType::PowerSub, .x = 100, .y = 56, .height = 25, .z = 1});
    _difference->setNumber(difference(), Sign::PlusToo);
    // The fades run on the group and the digit rows, so these have to pass their opacity on to
    // their parts.
    _group->setCascade(true);
    _figure->setCascade(true);
    _difference->setCascade(true);
}

void PowerUpEffectModule::enter() {
    for (Node* part : std::initializer_list<Node*>{_background.get(), _difference.get()}) {
        part->setOpacity(FAINT);
        part->run(fadeTo(0.2, OPAQUE));
    }
    _group->setOpacity(0);
    _group->setScale(0.6);
    _group->run(sequence({together({fadeIn(0.1), scaleTo(0.1, 1)}), call([this] { sweep(); })}));
}

void PowerUpEffectModule::sweep() {
    // The light and the animation are for a gain or no change; a loss goes without them.
    if (difference() < 0) return;
    constexpr auto LIGHT = "image/common/line4.png";
    // The root stands in the middle of the screen, so plus and minus cx are its right and left
    // edges.
    put<Picture>(_root, {.file = LIGHT, .x = display::cx(), .y = 38, .anchor = CENTER_LEFT})
        ->run(together({moveBy(SWEEP_TIME, {-SWEEP_WAY, 0}), sequence({wait(0.2), fadeOut(0.1)})}));
    put<Picture>(_root, {.file = LIGHT, .x = -display::cx(), .y = -36, .anchor = CENTER_RIGHT})
        ->run(sequence({moveBy(SWEEP_TIME, {SWEEP_WAY, 0}), leave()}));
    put<Armature>(_root, {.file = "armature/shengjidonghua.ExportJson"})->play("shengji", Play::Once);
}

void PowerUpEffectModule::scroll() {
    --_stepsLeft;
    // Reckons back from the new value, so the last step hits it without rounding error. From 1000
    // to 1210, the first step has 19 left: 1210 - 210 * 19 / 20 = 1010.5, shown as 1010.
    showFigure(std::floor(static_cast<double>(_change.newPower) - difference() * _stepsLeft / STEPS));
    if (_stepsLeft == 0) fadeAway();
}

void PowerUpEffectModule::showFigure(double power) {
    // Centres word and figure as one line, anew at each step since the digits change in width. A
    // word of 100 and a figure of 91 make 200, so the word starts at -100 and the figure at 20.
    const double width = _word->width() + WORD_GAP + _figure->setNumber(power) - WORD_MARGIN;
    _word->setX(-width / 2);
    _figure->setX(_word->x() + _word->width() + WORD_GAP);
}

void PowerUpEffectModule::fadeAway() {
    const Action fade = sequence({wait(1), fadeOut(FADE_TIME)});
    _background->run(fade);
    _group->run(fade);
    // Closing hangs on the difference because it fades last, at 1.5 seconds against 1.3 for the
    // rest.
    _difference->run(sequence({wait(1.2), fadeOut(FADE_TIME), call([this] { close(); })}));
}

SCREEN(PowerUpEffectModule)

}  // namespace ovri
