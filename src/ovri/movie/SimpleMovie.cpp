/*
 * Turns clock time into frame steps. play() registers with the PlayManager, updatePlay() gathers
 * the scaled time, and step() advances the movie, wraps it or ends it.
 */
#include "ovri/movie/SimpleMovie.h"

#include "engine/loop.h"
#include "ovri/movie/PlayManager.h"

namespace ovri {

SimpleMovie::SimpleMovie(const Options& options)
    : _data(options.data),
      _frameFunc(options.frameFunc),
      _completeFunc(options.completeFunc),
      _movie(put<SpriteMovie>(*this, {.destroyWhenDispose = _data.destroyWhenDispose,
                                      .blend = _data.useBlend ? Blend::Add : Blend::Normal})) {
    setName(_data.movieName);
    setCascade(true);
    _movie->setMovieName(_data.movieName);
}

void SimpleMovie::play() {
    _gathered = 0;
    the<PlayManager>().registerPlay(*this);
}

void SimpleMovie::stop() {
    if (auto* ticker = installed<PlayManager>()) ticker->unRegisterPlay(*this);
}

void SimpleMovie::gotoAndPlay(int frame) {
    _movie->setCurrentFrame(frame);
    play();
}

void SimpleMovie::gotoAndStop(int frame) {
    _movie->setCurrentFrame(frame);
    stop();
}

void SimpleMovie::updatePlay(double dt) {
    if (!_data.sysPlay && !_movie->isComplete()) return;
    const double frameTime = _data.playTime > 0 ? _data.playTime : _movie->getPlayTime();
    _gathered += dt * _speedScale;
    // With a frame time of 0.1 s and calls of 0.04 s, the third call reaches 0.12, steps, and
    // keeps 0.02.
    if (_gathered + TIME_TOLERANCE < frameTime) return;
    _gathered -= frameTime;
    step();
}

void SimpleMovie::step() {
    const bool atEnd = _movie->getCurrentFrame() >= _movie->getTotalFrame();
    // A loopTime of 3 falls to 2 and 1 at the wraps, so three rounds play. With 0 or less the
    // movie loops without end.
    if (atEnd && _data.loopTime == 1) {
        // Comes before the hook, so that a hook which calls play() is not stopped again.
        stop();
        if (_completeFunc) _completeFunc(*this);
        if (_data.playEndRemove) dispose();
        return;
    }
    if (atEnd && _data.loopTime > 1) --_data.loopTime;
    _movie->setCurrentFrame(atEnd ? 1 : _movie->getCurrentFrame() + 1);
    if (_frameFunc) _frameFunc(*this);
}

}  // namespace ovri
