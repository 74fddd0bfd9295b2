#pragma once

#include "engine/picture.h"

namespace ovri {

struct FrameOptions {
    double interval = 1.0 / 15;
    bool loop = false;
    double delay = 0;  // the picture keeps its look meanwhile
    bool removeAtEnd = false;
    bool additive = false;
    Callback done;
};

/// Shows the frames `name_1.png` onwards, up to the first that no loaded sheet has. It replaces the running animation
/// without that one's `done`. Without frames it is over with the next actions of the loop, removal and `done` included.
void playFrames(Borrowed<Picture> picture, std::string_view name, const FrameOptions& options = {});
void stopFrames(Borrowed<Picture> picture);
int countFrames(std::string_view name);

enum class Play { Once, Loop };

/// Pictures moved by keyframes: the player of armatures and skeletons. A missing file or animation shows nothing,
/// and a single play of it is over with the next actions of the loop.
class Armature : public Node {
public:
    struct Options {
        String file;  // "armature/dianji.ExportJson", "skeleton/mishu.json"
        PLACE
        std::function<void(const String& event)> event;  // a key that carries a name has been passed
    };

    explicit Armature(const Options& options);

    /// Where animations on several tracks move one part, the highest track wins.
    void play(std::string_view animation, Play play, Callback done = {}, int track = 0);
    void clearTrack(int track);
    void pause();
    void resume();
    /// The time over which `to` takes over from `from`.
    void setMix(std::string_view from, std::string_view to, double seconds);
};

Ref<Armature> armature(std::string_view file);

}  // namespace ovri
