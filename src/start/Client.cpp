/*
 * Holds the one running game together, from choosing its content to taking it down in order. A
 * Client registers itself before its other members are built, so client() and config() already
 * work in their constructors; without a client they throw. start() first settles which update
 * folder counts, then leaves the rest to the launcher, which calls back readContent().
 */
#include "start/Client.h"

#include <filesystem>

#include "display_init.h"
#include "engine/files.h"
#include "engine/format.h"
#include "engine/glyphs.h"
#include "engine/load.h"
#include "engine/log.h"
#include "engine/net.h"
#include "engine/sound.h"
#include "engine/storage.h"
#include "engine/tables.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/net/NetSocket.h"
#include "start/ContentManifest.h"

namespace ovri {
namespace {

constexpr std::string_view UPDATE_FOLDER = "new_version_";

Client* runningClient = nullptr;

/// What an update has brought is found before what was shipped.
void resetSearchPaths(const String& update) {
    const String shipped = shippedContentPath();
    files().setSearchPaths({update + "/src/", update + "/res/", shipped + "src/", shipped + "res/"});
    files().purgeCache();
}

}  // namespace

Client::Running::Running(Client& client) {
    if (runningClient) throw Error("there is a client already");
    runningClient = &client;
}

Client::Running::~Running() {
    runningClient = nullptr;
}

Client::Client(Options options) : _options(std::move(options)), _engine(_options.engine), _registry(manifest()) {}

Client::~Client() {
    // Empty if the client ends during the logo, before the services are installed. Screens close
    // first, while the services still exist.
    if (auto* screens = installed<ModuleManager>()) screens->disposeAllModules();
    _registry.uninstallAll();
    _engine.freeDead();  // while the services that their destructors may ask for still exist
}

void Client::start() {
    // Both steps come before the launcher, whose readContent() makes this folder the first place
    // to search.
    finishUnzip(updateFolder());
    leaveOldUpdates();
    _launcher.start();
}

void Client::leaveOldUpdates() {
    // With nothing stored, release "100" passes as unchanged. Release "120" would drop its folder,
    // store 120 as the content version and erase the digest, so that a listed package 120 with a
    // digest still counts as missing.
    if (storage().getText(CONTENT_RELEASE_KEY, join(FIRST_CONTENT_VERSION)) != installVersion()) {
        files().deleteFolder(updateFolder());  // the others' only once nothing stored speaks of them
        storage().setText(CONTENT_RELEASE_KEY, installVersion());
        storage().setText(CONTENT_VERSION_KEY, installVersion());
        storage().erase(CONTENT_MD5_KEY);
        storage().flush();
    }
    std::error_code none;
    const String own = updateFolder(), all = files().writablePath() + String(UPDATE_FOLDER);
    for (const auto& entry : std::filesystem::directory_iterator(files().writablePath(), none)) {
        const String path = entry.path();
        // The dot matters: for release 12, "new_version_12.zip" stays, but "new_version_120" goes.
        if (path.starts_with(all) && path != own && !path.starts_with(own + ".")) files().deleteFolder(path);
    }
}

String Client::updateFolder() const {
    return join(files().writablePath(), UPDATE_FOLDER, installVersion());
}

void Client::readContent() {
    resetSearchPaths(updateFolder());
    // Assigned in place, so references that config() gave out stay valid and see the new switches.
    _config = readConfig(_options.settings);
    setUpDisplay(_config);
    tables().clear();
    textures().forgetContent();
    sound().unloadAll();
    font() = {};
    glyphAtlas() = {};
}

Client& client() {
    if (!runningClient) throw Error("no client is running");
    return *runningClient;
}

Config& config() {
    return client().config();
}

OvriManager& registry() {
    return client().registry();
}

}  // namespace ovri
