#include "start/OvriManager.h"

#include <algorithm>

#include "engine/format.h"
#include "engine/log.h"
#include "ovri/event/EventName.h"
#include "ovri/module/ModuleManager.h"
#include "start/Client.h"

namespace ovri {

OvriManager::OvriManager(std::span<const Import> imports) {
    for (const Import& import : imports) _entries.push_back(std::make_unique<Entry>(Entry{import}));
}

OvriManager::~OvriManager() = default;

template <class Key>
OvriManager::Entry* OvriManager::entryWith(Key Import::*column, Key key) const {
    const auto found = std::ranges::find(_entries, key, [column](const auto& entry) { return entry->import.*column; });
    return found == _entries.end() ? nullptr : found->get();
}

void OvriManager::installAll() {
    _run.cancelAllTimers();
    _deferred.clear();
    for (const auto& entry : _entries) {
        if (entry->import.state == LOADING_NOW) {
            install(*entry);
        } else {
            _deferred.push_back(entry.get());
        }
    }
}

void OvriManager::load(LoadQueue::Progress progress) {
    if (_deferred.empty()) {
        if (progress) progress(1, 1);
        return;
    }
    _progress = std::move(progress);
    if (_run.hasTimer("load")) return;
    _cursor = 0;
    _run.every("load", 0, [this] { doLoad(); });
}

void OvriManager::doLoad() {
    Entry& entry = *_deferred[_cursor++];
    const auto current = static_cast<int>(_cursor);
    const auto total = static_cast<int>(_deferred.size());
    // The run ends before its last report, so whoever asks from that report on hears at once that all is there.
    if (current == total) {
        _run.cancel("load");
        _deferred.clear();
        logLine(join(total, " deferred services loaded"));
    }
    guarded([&] { install(entry); });  // a failure must not stop the loading bar
    if (const auto progress = _progress) progress(current, total);
}

Service& OvriManager::install(Entry& entry) {
    if (!entry.object) entry.object = entry.import.create();
    if (std::exchange(entry.awaitsRestart, false)) entry.object->start();
    if (entry.installed || _closing) return *entry.object;
    entry.installed = true;
    _loadOrder.push_back(&entry);
    entry.object->start();
    return *entry.object;
}

Service& OvriManager::require(std::string_view name) {
    Entry* entry = entryWith(&Import::name, name);
    if (!entry) throw Error(join("no service is named ", name));
    return install(*entry);
}

Service& OvriManager::require(const TypeTag* type) {
    Entry* entry = entryWith(&Import::type, type);
    if (!entry) throw Error("this service has no row in the manifest");
    return install(*entry);
}

Service* OvriManager::find(std::string_view name) const {
    const Entry* entry = entryWith(&Import::name, name);
    return entry && entry->installed ? entry->object.get() : nullptr;
}

Service* OvriManager::find(const TypeTag* type) const {
    const Entry* entry = entryWith(&Import::type, type);
    return entry && entry->installed ? entry->object.get() : nullptr;
}

void OvriManager::uninstall(std::string_view name) {
    if (Entry* entry = entryWith(&Import::name, name); entry && entry->installed) uninstall(*entry);
}

void OvriManager::uninstall(Entry& entry) {
    logLine(join("====================uninstall============", entry.import.name));
    entry.object->dispose();
    entry.installed = false;
    std::erase(_loadOrder, &entry);
}

void OvriManager::uninstallAll() {
    _closing = true;
    while (!_loadOrder.empty()) {
        Entry& entry = *_loadOrder.back();
        logLine(join("begin unstall ", entry.import.name));
        uninstall(entry);
        logLine(join("end unstall ", entry.import.name));
    }
    _closing = false;
}

void OvriManager::reinitAll(std::string_view skip) {
    std::vector<Entry*> renewed;
    for (Entry* entry : _loadOrder) {
        if (!entry->object->followsLogin()) continue;
        logLine(join("reinitAll: ", entry->import.name, " dispose and ctor"));
        if (entry->import.name != skip) renewed.push_back(entry);
    }
    // All forget before the first starts again: none can copy what another still knows of the last player.
    std::for_each(renewed.rbegin(), renewed.rend(), [](Entry* entry) { entry->object->dispose(); });
    // One that is asked for before its turn starts then, as at the first install.
    for (Entry* entry : renewed) entry->awaitsRestart = true;
    for (Entry* entry : renewed) guarded([&] { install(*entry); });
}

void OvriManager::reloadClass() {
    logLine("OvriManager:reloadLoadedClass");
    // The update happens under the eyes of these two screens, and they stay through it.
    the<ModuleManager>().disposeAllModules({"LoginMod", "LoginLoadingMod"});
    uninstallAll();
    dropAllTimers();
    client().readContent();
    engine().showFrameStatistics(config().DEBUG_FPS);
    installAll();
    dispatchEvent(EventName::CONTENT_RELOADED);
    logLine("End !!!!!!!!!!! OvriManager:reloadLoadedClass");
}

void OvriManager::dump() const {
    for (const Entry* entry : _loadOrder) {
        logLine(join(entry->import.name, entry->object->followsLogin() ? " (set up anew at a relogin)" : ""));
    }
}

Service& serviceOfType(const TypeTag* tag) {
    return registry().require(tag);
}

Service* installedServiceOfType(const TypeTag* tag) {
    return registry().find(tag);
}

}  // namespace ovri
