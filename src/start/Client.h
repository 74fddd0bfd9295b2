#pragma once

#include "config.h"
#include "engine/app.h"
#include "start/ClientLog.h"
#include "start/GameLauncher.h"
#include "start/OvriManager.h"

namespace ovri {

class NetSocket;
class Phone;

/// The running game and the only global state: engine, switches and registry. client(), config() and
/// the<T>() are short forms for it. A test makes its own and ends it; there is one at a time.
class Client {
public:
    struct Options {
        Engine::Options engine;
        std::vector<Setting> settings;
        String INSTALL_VERSION = "100";  // of the installed release, which takes only later content updates
        Phone* phone = nullptr;          // outlives the client
    };

    explicit Client(Options options);
    ~Client();

    /// Shows the logo; the engine's frames take it from there.
    void start();
    bool started() const { return _launcher.started(); }

    /// Before the start: a switch that holds unless the options set it too.
    void preset(Setting setting) { _options.settings.insert(_options.settings.begin(), std::move(setting)); }

    /// Looks at the content with fresh eyes: search paths, switches, design size, tables, pictures and sounds.
    void readContent();

    const String& installVersion() const { return _options.INSTALL_VERSION; }
    /// Where content updates go; its files shadow the shipped ones.
    String updateFolder() const;

    /// Empty on a desktop.
    Phone* phone() const { return _options.phone; }
    Config& config() { return _config; }
    ClientLog& log() { return _log; }
    OvriManager& registry() { return _registry; }
    /// The connection to the game server; empty until one is made, and made anew for every connect.
    std::unique_ptr<NetSocket>& net() { return _net; }

private:
    /// Updates were made for the code of one release: the next begins with what it ships.
    void leaveOldUpdates();

    /// Makes this the running client for as long as any other member lives.
    struct Running {
        explicit Running(Client& client);
        ~Running();
    };

    Running _running{*this};
    Options _options;
    Config _config;
    Engine _engine;
    ClientLog _log;
    std::unique_ptr<NetSocket> _net;
    OvriManager _registry;
    GameLauncher _launcher;
};

Client& client();

}  // namespace ovri
