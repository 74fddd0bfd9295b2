/*
 * Shows a status with one picture, whose image, animation and pulse setStatus() exchanges. The
 * constructor calls it as well, which gives the chest its first image.
 */
#include "ovri/module/common/RewardBox.h"

#include "engine/animation.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr double SIDE = 100;
constexpr double FRAME_TIME = 0.1, PULSE_TIME = 0.4, PULSE_DEPTH = 0.875;

}  // namespace

RewardBox::RewardBox(const Options& options) : _options(options) {
    setName(options.name);
    setCascade(true);
    setAnchor(CENTER);
    // The node's size is scaled by hand, as the scale itself is set on the chest alone: 0.8 gives
    // a side of 80.
    setSize({SIDE * options.scale, SIDE * options.scale});
    _chest = put<Picture>(*this, {.x = width() / 2, .y = height() / 2});
    if (options.tapped) onTap(*this, {.press = Press::Shrink}, options.tapped);
    setStatus(ClaimStatus::NOT_YET);
}

void RewardBox::setStatus(Int64 status) {
    // _status starts empty, so the first call gets through. A repeated status does not restart the
    // animation.
    if (std::exchange(_status, status) == status) return;
    _chest->stopAll();
    // A pulse may have been stopped halfway, at a smaller size.
    _chest->setScale(_options.scale);
    _chest->setPicture(status >= ClaimStatus::CLAIMED ? "#box_open_1.png" : "#box_close_1.png");
    if (status != ClaimStatus::READY) return;
    playFrames(_chest, "box_close", {.interval = FRAME_TIME, .loop = true});
    if (!_options.pulses) return;
    // At a scale of 0.8 the chest swings between 0.7 and 0.8.
    _chest->run(
        forever(sequence({scaleTo(PULSE_TIME, _options.scale * PULSE_DEPTH), scaleTo(PULSE_TIME, _options.scale)})));
}

}  // namespace ovri
