/*
 * Builds the whole fanfare in its constructor: the sound, a shade behind, two word pictures that
 * slide towards each other, and frame animations around them. Nothing is kept for later, since
 * every part runs on its own actions. The node's own sequence ends the show and takes the
 * remaining pictures with it.
 */
#include "ovri/module/common/Celebration.h"

#include "engine/action.h"
#include "engine/animation.h"
#include "ovri/manager/AudioManager.h"

namespace ovri {
namespace {

constexpr int SOUND = 3073;
constexpr double SLIDE = 80, STARS = 50, LINES = 32;                             // from the middle
constexpr double FRAME = 0.1, SLIDE_TIME = 0.2, BURST_DELAY = 0.15, STAY = 1.0;  // seconds

}  // namespace

Celebration::Celebration(const Options& options) {
    playAudio(SOUND);
    put<Picture>(*this, {.file = "image/common/celebration_shade.png", .z = -2});
    // Hung by its right edge, this picture moves from -80 to +10, and the right one from +80 to
    // -10, so their inner edges end 20 past each other.
    put<Picture>(*this, {.file = options.leftWords, .x = -SLIDE, .anchor = CENTER_RIGHT})
        ->run(moveBy(SLIDE_TIME, {SLIDE + 10, 0}));
    put<Picture>(*this, {.file = options.rightWords, .x = SLIDE, .anchor = CENTER_LEFT})
        ->run(moveBy(SLIDE_TIME, {-SLIDE - 10, 0}));

    const FrameOptions once{.interval = FRAME, .removeAtEnd = true};
    playFrames(put<Picture>(*this, {.y = LINES}), "captainUpCompleteLeftLine", once);
    playFrames(put<Picture>(*this, {.y = -LINES}), "captainUpCompleteRightLine", once);
    for (const bool isLeft : {true, false}) {
        playFrames(put<Picture>(*this, {.flipX = isLeft, .x = isLeft ? -STARS : STARS}), "captainUpCompleteStar",
                   {.interval = FRAME, .loop = true});
    }
    playFrames(put<Picture>(*this, {.z = -1}), "captainUpCompleteBomb",
               {.interval = FRAME, .delay = BURST_DELAY, .removeAtEnd = true});
    // Leaves after 0.15 + 1.0 = 1.15 seconds. The stars loop and have no end of their own, so they
    // go only with this node.
    run(sequence({wait(BURST_DELAY + STAY), leave()}));
}

}  // namespace ovri
