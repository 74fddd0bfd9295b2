#pragma once

#include <span>
#include <vector>

#include "engine/load.h"
#include "start/Manifest.h"

namespace ovri {

/// The registry of named services. It installs them in the order of the manifest, spreads those that the login does
/// not need over the frames of the loading bar, and sets them up anew after a relogin or a content update.
class OvriManager {
public:
    explicit OvriManager(std::span<const Import> imports);
    ~OvriManager();

    /// Installs what is wanted at once and queues the rest.
    void installAll();
    /// Works off the queue, one entry a frame. A second call during the run only replaces `progress`.
    void load(LoadQueue::Progress progress);
    void preLoad() { load({}); }

    /// Installs the service unless it is installed. An unknown one is an error.
    Service& require(std::string_view name);
    Service& require(const TypeTag* type);
    /// Empty unless it is installed.
    Service* find(std::string_view name) const;
    Service* find(const TypeTag* type) const;

    void uninstall(std::string_view name);
    /// In the reverse order of installing.
    void uninstallAll();

    /// For a relogin: disposes all that follow the login, but `skip`, and starts them again in place.
    void reinitAll(std::string_view skip = {});
    /// After a content update: reads switches, tables, texts and sheets again and installs everything anew.
    void reloadClass();

    /// Logs what is installed.
    void dump() const;

private:
    struct Entry {
        Import import;
        std::unique_ptr<Service> object;
        bool installed = false;
        bool awaitsRestart = false;  // during a relogin
    };

    Service& install(Entry& entry);
    void uninstall(Entry& entry);
    void doLoad();
    template <class Key>
    Entry* entryWith(Key Import::*column, Key key) const;

    std::vector<std::unique_ptr<Entry>> _entries;
    std::vector<Entry*> _loadOrder;
    std::vector<Entry*> _deferred;
    std::size_t _cursor = 0;
    LoadQueue::Progress _progress;
    Owner _run;
    bool _closing = false;  // while everything is uninstalled: a farewell must not install anything again
};

OvriManager& registry();

}  // namespace ovri
