/*
 * Maps each file to the callback that disposes of its movie, and frees the picture a frame after
 * the entry goes.
 */
#include "ovri/movie/SpineManager.h"

#include "engine/load.h"
#include "engine/log.h"

namespace ovri {

void SpineManager::registerMovie(const String& file, Callback disposeMovie) {
    // Extracted first: the older movie's clean-up unregisters this same file.
    if (const auto older = _state.disposers.extract(file)) older.mapped()();
    _state.disposers[file] = std::move(disposeMovie);
}

void SpineManager::unRegister(const String& file) {
    _state.disposers.erase(file);
    // The movie's own parts hold the picture until the frame ends.
    nextFrame(file, [file] {
        if (textures().removeIfUnused(file + ".png")) {
            logLine("========SpineMovie dispose texture when textureName = " + file);
        }
    });
}

void SpineManager::disposeAllSpines() {
    // The map is emptied beforehand, since disposals erase from it.
    for (const auto& [file, disposeMovie] : std::exchange(_state.disposers, {})) disposeMovie();
}

MANAGER(SpineManager)

}  // namespace ovri
