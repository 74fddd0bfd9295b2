/*
 * Loads movie sheets one at a time and reads their configurations on demand. requestMovie() queues
 * a name and notes who waits; loadNext() starts a load if none runs, and complete() tells the
 * waiting requesters and starts the next.
 */
#include "ovri/movie/MovieManager.h"

#include "engine/files.h"
#include "engine/format.h"
#include "engine/json.h"
#include "engine/log.h"
#include "ovri/movie/TextureManager.h"
#include "ovri/util/OvriUtil.h"
#include "ovri/util/findBy.h"

namespace ovri {

MovieName::MovieName(std::string_view name)
    : folder(OvriUtil::getPathExceptFileName(name)),
      entry(OvriUtil::getFileName(name)),
      id(entry.substr(0, entry.find('_'))) {}

void MovieManager::requestMovie(std::string_view movieName, Owner& requester, Loaded done, Turn turn) {
    const String name(trimmed(movieName));
    if (name.empty()) return;
    // A name already pending is not queued twice, so its turn stays as it was; the requester just
    // joins those waiting.
    if (!_state.pending.contains(name))
        turn == Turn::Next ? _state.queue.push_front(name) : _state.queue.push_back(name);
    _state.pending[name][requester.getGuid()] = requester.bind(std::move(done));
    loadNext();
}

void MovieManager::unRequest(const String& movieName, const Owner& requester) {
    // Looks first, since the index alone would create an entry and later requests would then never
    // be queued.
    if (_state.pending.contains(movieName)) _state.pending[movieName].erase(requester.getGuid());
}

void MovieManager::loadNext() {
    if (_state.loading || _state.queue.empty()) return;
    _state.loading = true;
    const String name = std::move(_state.queue.front());
    _state.queue.pop_front();
    const String sheet = sheetOf(name);
    if (sheet.empty()) return complete(name, false);
    the<TextureManager>().requestTexture(sheet, bind([this, name](bool ok) { complete(name, ok); }));
}

void MovieManager::complete(const String& movieName, bool ok) {
    // Taken out before the callbacks, so one that asks for the same movie again gets a new entry
    // and load. As loading is still true, that load waits until all have heard.
    const auto waiting = _state.pending.extract(movieName);
    for (const auto& requester : waiting.mapped()) guarded([&] { requester.second(ok); });
    _state.loading = false;
    loadNext();
}

const MovieCfg* MovieManager::getAndLoadPlayCfg(std::string_view movieName) {
    const MovieName name(movieName);
    if (!_state.configurations.contains(name.id)) {
        MovieState::Entries entries;
        if (!readJson(files().read(name.configFile()).value_or(""), entries)) {
            logLine("[Movie] movie cfg not found when movieId = " + name.id);
            // Nothing is stored on failure, so the next call reads the file again.
            return nullptr;
        }
        _state.configurations[name.id] = std::move(entries);
    }
    return findIn(_state.configurations[name.id], name.entry);
}

String MovieManager::sheetOf(std::string_view movieName) {
    const MovieCfg* entry = getAndLoadPlayCfg(movieName);
    return entry ? MovieName(movieName).folder + entry->plistName : "";
}

MANAGER(MovieManager)

}  // namespace ovri
