/*
 * Wraps one skeleton and passes its events and completions to the hooks in the options. The
 * constructor registers a disposer under the file, which ends an older movie of that file, and
 * clean-up takes the entry out again. Without a skeleton, playAction() and setMix() do nothing.
 */
#include "ovri/movie/SpineMovie.h"

#include "engine/log.h"
#include "ovri/movie/SpineManager.h"
#include "ovri/util/OvriUtil.h"

namespace ovri {

SpineMovie::SpineMovie(const Options& options) : _options(options) {
    setCascade(true);
    setScale(options.scaleX, options.scaleY);
    if (OvriUtil::isSpineExist(options.file, OvriUtil::Name::Full)) {
        _skeleton = put<Armature>(*this, {.file = options.file + ".json", .event = [this](const String& event) {
                                              if (_options.frameFunc) _options.frameFunc(*this, event);
                                          }});
    } else {
        logLine("!!!!!!!!!!!!!!!!can not found Spine , when movieName = " + options.file);
    }
    the<SpineManager>().registerMovie(options.file, bind([this] { dispose(); }));
}

void SpineMovie::playAction(int track, const String& action, Play play) {
    // Holds its own copy of the action, since it runs after this call has returned.
    const auto complete = [this, action] {
        if (_options.completeFunc) _options.completeFunc(*this, action);
    };
    if (_skeleton) _skeleton->play(action, play, complete, track);
}

void SpineMovie::setMix(std::string_view from, std::string_view to, double seconds) {
    if (_skeleton) _skeleton->setMix(from, to, seconds);
}

Rect SpineMovie::getBoundRect() const {
    // The inverse of the parent's transform carries the world box into the parent's space.
    return parent() ? parent()->worldTransform().inverted().bounds(worldBox()) : worldBox();
}

void SpineMovie::onCleanup() {
    const String file = std::exchange(_options.file, {});  // a second clean-up must not take out a successor
    if (auto* registry = installed<SpineManager>(); registry && !file.empty()) registry->unRegister(file);
}

}  // namespace ovri
