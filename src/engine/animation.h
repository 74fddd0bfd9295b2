#pragma once

#include <map>

#include "engine/keyframes.h"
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
std::vector<Frame> loadFrames(std::string_view name);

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
    /// `done` hears the end of a single play, and of every round of a loop.
    void play(std::string_view animation, Play play, Callback done = {}, int track = 0);
    void pause() { _paused = true; }
    void resume() { _paused = false; }
    /// The time over which `to` takes over from `from`.
    void setMix(std::string_view from, std::string_view to, double seconds);

private:
    struct Track {
        const Motion* motion = nullptr;  // null if the file has none of that name
        Play play = Play::Once;
        Callback done;
        double time = 0;  // in this round
        double age = 0;
        std::size_t nextCue = 0;
        bool over = false;
        std::vector<std::optional<Pose>> fadesFrom;  // for each part
        double fade = 0;

        std::optional<Pose> poseOf(std::size_t part) const;
    };

    void advance(double dt);
    /// Adds the calls that have come due on the way.
    void advance(Track& track, double dt, std::vector<Callback>& due);
    void showPoses();

    Keyframes _keyframes;
    std::vector<Ref<Picture>> _parts;
    std::map<int, Track> _tracks;
    std::map<std::pair<String, String>, double> _mixes;
    std::function<void(const String&)> _event;
    ActionId _clock = ActionId::None;
    bool _paused = false;
};

Ref<Armature> armature(std::string_view file);

}  // namespace ovri
