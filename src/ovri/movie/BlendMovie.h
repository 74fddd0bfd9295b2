#pragma once

#include "engine/picture.h"

namespace ovri {

/// Numbered frames on a timer of their own, for what playFrames() cannot do: a number of plays, a rest between them,
/// a sound with each, a pause. It goes on while it is out of the scene, and ends when it is removed.
///
///     put<BlendMovie>(icon, {.frames = "reward_star", .emptyFrames = 15, .blend = Blend::Add})->play();
class BlendMovie : public Picture {
public:
    struct Options {
        String frames;  // "name" for name_1.png onwards, of a loaded sheet
        double interval = 1.0 / 15;
        int count = 0;  // of plays; 0 is endless
        bool removeWhenFinished = false;
        double delay = 0;
        int emptyFrames = 0;    // after each play
        bool showEmpty = true;  // false: the last frame stays meanwhile
        Blend blend = Blend::Normal;
        Int64 audioId = 0;  // heard at the start of each play
        double scale = 1;
        PLACE
        Callback done;  // also without any frames, unless the movie is endless
    };

    explicit BlendMovie(const Options& options);

    /// From the start. Without a delay the first frame shows at once.
    void play();
    void pause();
    /// The next frame comes one interval later.
    void resume();
    void stop();

private:
    void onCleanup() override { stop(); }
    void playByFrame();
    void finish();

    Options _options;
    std::vector<Frame> _frames;
    std::size_t _next = 0;
    int _plays = 0;
};

}  // namespace ovri
