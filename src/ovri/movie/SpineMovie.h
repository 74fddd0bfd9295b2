#pragma once

#include "engine/animation.h"

namespace ovri {

/// A skeleton that plays named actions on tracks. Only one lives for each file: a second takes the first away.
/// A missing file shows nothing. OvriUtil::playSpine() is the short way to one.
class SpineMovie : public Node {
public:
    struct Options {
        String file;  // without its ending: "skeleton/mishu"
        double scaleX = 1, scaleY = 1;
        PLACE
        std::function<void(SpineMovie&, const String& event)> frameFunc;      // at a key that carries a name
        std::function<void(SpineMovie&, const String& action)> completeFunc;  // also after each round of a loop
    };

    explicit SpineMovie(const Options& options);

    /// In place of what the track played.
    void playAction(int track, const String& action, Play play);
    /// The time over which `to` takes over from `from`.
    void setMix(std::string_view from, std::string_view to, double seconds);
    Rect getBoundRect() const;

private:
    void onCleanup() override;

    Options _options;
    Ref<Armature> _skeleton;
};

}  // namespace ovri
