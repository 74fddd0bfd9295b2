#pragma once

#include "engine/picture.h"
#include "ovri/movie/MovieData.h"

namespace ovri {

/// Shows one frame of a movie's entry at a time, and holds its sheet until it is removed. A SimpleMovie moves it on.
class SpriteMovie : public Picture {
public:
    struct Options {
        bool destroyWhenDispose = true;
        Blend blend = Blend::Normal;
        PLACE
    };

    explicit SpriteMovie(const Options& options);

    /// An entry that the movie lacks gives way to its default one. Without that too, nothing shows.
    void setMovieName(const String& movieName);
    const String& getMovieName() const { return _movieName; }
    /// Whether the wait for the sheet is over.
    bool isComplete() const { return _complete; }

    /// From 1. One that the movie does not have changes nothing.
    void setCurrentFrame(int frame);
    int getCurrentFrame() const { return _currentFrame; }
    int getTotalFrame() const;
    /// Seconds a frame.
    double getPlayTime() const { return _entry.frameRate > 0 ? 1 / _entry.frameRate : 0; }
    Rect getBoundRect() const { return {_entry.rect[0], _entry.rect[1], _entry.rect[2], _entry.rect[3]}; }

private:
    void onCleanup() override;
    void letGo();
    void updateFrame();

    bool _destroyWhenDispose;
    String _movieName;
    String _sheet;
    MovieCfg _entry;
    int _currentFrame = 0;
    bool _complete = false;
};

}  // namespace ovri
