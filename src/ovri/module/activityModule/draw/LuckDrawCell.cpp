#include "ovri/module/activityModule/draw/LuckDrawCell.h"

#include "engine/animation.h"
#include "ovri/module/common/view/ItemCell.h"

namespace ovri {
namespace {

constexpr double FLASH = 0.08, AFTERGLOW = 0.12;
constexpr int FADES = 7;
constexpr double SWELL = 1.2, SWELL_TIME = 0.12, SHRINK_TIME = 0.3;
constexpr double BURST_SCALE = 1.7;

}  // namespace

LuckDrawCell::LuckDrawCell(const Options& options) {
    setAnchor(CENTER);
    setSize({SIDE, SIDE});
    const Point middle = size().centre();
    put<Picture>(*this, {.file = "image/activity/drawSlot.png", .x = middle.x, .y = middle.y});
    _prize = put<ItemCell>(*this, {.item = {options.prize[0], options.prize[1]}, .x = middle.x, .y = middle.y, .z = 1});
    _light = put<Picture>(*this, {.file = "image/activity/drawLight.png", .x = middle.x, .y = middle.y, .z = 2});
    _light->setOpacity(0);
}

void LuckDrawCell::updateButtonState(bool lit) {
    _light->stopAll();
    if (lit) {
        _light->setOpacity(OPAQUE);
    } else if (_light->opacity() > 0) {
        _light->run(fadeOut(AFTERGLOW));
    }
}

void LuckDrawCell::stopAction() {
    _light->stopAll();
    _light->setOpacity(0);
}

void LuckDrawCell::setBingoState() {
    std::vector<Action> flashes;
    for (int fade = 0; fade < FADES; ++fade) flashes.push_back(fadeTo(FLASH, fade % 2 == 0 ? 0 : OPAQUE));
    _light->stopAll();
    _light->run(sequence(flashes));
    _prize->run(sequence({scaleTo(SWELL_TIME, SWELL), scaleTo(SHRINK_TIME, 1)}));
    const Point middle = size().centre();
    playFrames(put<Picture>(*this, {.scale = BURST_SCALE, .x = middle.x, .y = middle.y, .z = 3}), "upgradeLevelEffect",
               {.removeAtEnd = true, .additive = true});
}

}  // namespace ovri
