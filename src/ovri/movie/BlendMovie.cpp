/*
 * Shows numbered frames on a timer, counting plays and rests until finish(). pause() only cancels
 * the timer, so resume() goes on from _next, while stop() also resets the counters.
 */
#include "ovri/movie/BlendMovie.h"

#include "engine/animation.h"
#include "engine/log.h"
#include "ovri/manager/AudioManager.h"

namespace ovri {
namespace {

constexpr std::string_view CLOCK = "playByFrame";

}  // namespace

BlendMovie::BlendMovie(const Options& options)
    : Picture({.scale = options.scale, .blend = options.blend}),
      _options(options),
      _frames(loadFrames(options.frames)) {}

void BlendMovie::play() {
    stop();
    if (!_frames.empty()) return every(CLOCK, _options.interval, {.delay = _options.delay}, [this] { playByFrame(); });
    logOnce("missing animation: " + _options.frames);
    if (_options.count > 0) nextFrame(CLOCK, [this] { finish(); });
}

void BlendMovie::pause() {
    cancel(CLOCK);
}

void BlendMovie::resume() {
    if (_frames.empty()) return play();
    every(CLOCK, _options.interval, [this] { playByFrame(); });
}

void BlendMovie::stop() {
    pause();
    _next = 0;
    _plays = 0;
}

void BlendMovie::playByFrame() {
    // With 3 frames and 2 empty ones, _next 0 to 2 draw, 3 and 4 rest, and 5 wraps and counts a
    // play.
    if (_next >= _frames.size() + _options.emptyFrames) {
        _next = 0;
        if (_options.count > 0 && ++_plays >= _options.count) return finish();
    }
    const bool isEmpty = _next >= _frames.size();
    if (!isEmpty) setFrame(_frames[_next]);
    setVisible(!isEmpty || !_options.showEmpty);
    if (_next++ == 0 && _options.audioId != 0) playAudio(_options.audioId);
}

void BlendMovie::finish() {
    // Pausing first lets done() start the movie anew.
    pause();
    if (_options.done) _options.done();
    if (_options.removeWhenFinished) dispose();
}

}  // namespace ovri
