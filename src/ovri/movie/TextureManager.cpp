/*
 * Runs queued sheet requests one after another: loadNext() takes the front one, and its completion
 * calls loadNext() again. The holder counts are separate from loading and decide only whether
 * destroyTexture() may remove a sheet.
 */
#include "ovri/movie/TextureManager.h"

#include "engine/log.h"

namespace ovri {

void TextureManager::requestTexture(String sheet, Loaded done) {
    _state.queue.push_back({std::move(sheet), std::move(done)});
    loadNext();
}

void TextureManager::loadNext() {
    if (_state.loading || _state.queue.empty()) return;
    _state.loading = true;
    const auto [sheet, done] = std::move(_state.queue.front());
    _state.queue.pop_front();
    auto complete = bind([this, done = done](bool ok) {
        // Cleared before `done` runs, so that a request made inside it can start at once. The
        // guard keeps a failing callback from stalling the queue.
        _state.loading = false;
        guarded([&] { done(ok); });
        loadNext();
    });
    textures().hasSheet(sheet) ? complete(true) : loadSheet(sheet, complete);
}

void TextureManager::retainReference(const String& sheet) {
    if (!sheet.empty()) ++_state.holders[sheet];
}

// The count drops inside this condition, whether or not a line is logged.
void TextureManager::releaseReference(const String& sheet) {
    if (sheet.empty() || --_state.holders[sheet] >= 0) return;
    logLine("MovieManager:unlockReferences----->" + sheet + ", count < 0");
}

int TextureManager::getReferences(const String& sheet) const {
    const auto found = _state.holders.find(sheet);
    return found == _state.holders.end() ? 0 : found->second;
}

bool TextureManager::destroyTexture(const String& sheet) {
    if (sheet.empty() || getReferences(sheet) != 0) return false;
    textures().removeSheet(sheet);
    return true;
}

MANAGER(TextureManager)

}  // namespace ovri
