#pragma once

#include "ovri/movie/SpriteMovie.h"

namespace ovri {

/// The player of a frame movie: a node that holds the movie around its position and moves it on in time.
/// OvriUtil::playMovie() is the short way to one.
class SimpleMovie : public Node {
public:
    using Hook = std::function<void(SimpleMovie&)>;

    struct Options {
        MovieData data;
        PLACE
        Hook frameFunc;     // after every step
        Hook completeFunc;  // at the end of the last play
    };

    explicit SimpleMovie(const Options& options);

    void play();
    void stop();
    void gotoAndPlay(int frame);
    void gotoAndStop(int frame);
    void setSpeedScale(double scale) { _speedScale = scale; }

    /// At most one step for each call; the time left over is kept.
    void updatePlay(double dt);

    SpriteMovie& getMovie() const { return *_movie; }
    const MovieData& getMovieData() const { return _data; }

private:
    void onCleanup() override { stop(); }
    void step();

    MovieData _data;
    Hook _frameFunc, _completeFunc;
    Ref<SpriteMovie> _movie;
    double _gathered = 0;
    double _speedScale = 1;
};

}  // namespace ovri
