#pragma once

#include "standin/GameServer.h"
#include "standin/Neighbour.h"
#include "standin/World.h"

namespace ovri {

/// Gives the stand-in game server a memory: one small world for each account, made when its roles are first asked
/// for. Each file of features/ teaches it the rules of one feature.
class Worlds : private Poller {
public:
    using Cue = std::function<void(std::string_view json, World&)>;

    Worlds(GameServer& gameServer, GameServer& chatServer);

    GameServer& game;
    GameServer& chat;
    std::vector<Neighbour> neighbours = makeNeighbours();

    /// A script may change it before the account logs in.
    World& of(const String& account);
    /// Those that have been made so far.
    std::vector<World*> all();
    /// Empty for a neighbour, or for nobody.
    World* worldOf(Int64 roleId);
    /// The neighbours and the accounts' roles alike, the strongest first.
    std::vector<Neighbour> players() const;
    std::optional<Neighbour> player(Int64 roleId) const;
    std::optional<Neighbour> playerNamed(std::string_view name) const;
    /// What all accounts share of a feature, made from the worlds when first asked for.
    template <class State>
    State& shared();

    /// `handler(request, world)` returns the reply, or nothing if it pushes what answers, or throws a Refusal.
    template <class Request, class Function>
    void answer(Function handler);
    /// Before the account's login is answered.
    void onLogin(std::function<void(World&)> handler) { _loginHandlers.push_back(std::move(handler)); }
    /// At midnight, before the client hears of it. Accounts that are away have new days too.
    void onNewDay(std::function<void(World&)> handler) { _dayHandlers.push_back(std::move(handler)); }
    void onDeed(std::function<void(const Deed&, World&)> handler) { _deedHandlers.push_back(std::move(handler)); }
    /// Before an account is told what has changed: for what follows from the rest of it.
    void beforeTelling(std::function<void(World&)> handler) { _followers.push_back(std::move(handler)); }
    /// Something that happens when a script asks for it: `cue NAME JSON` calls `handler(data, world)`.
    template <class Data, class Function>
    void onCue(const String& name, Function handler);

    void welcome(World& world);
    void bringUpToDate(World& world);
    void beginDay(World& world);
    void announce(const Deed& deed, World& world);
    /// Throws an Error that says what is wrong with the name or the JSON.
    void cue(const String& name, std::string_view json, World& world);

private:
    static void readCue(std::string_view json, FieldRef into);
    void serve(World& world, const Callback& handler);
    void poll() override;

    std::map<String, World> _worlds;
    std::map<const char*, std::shared_ptr<void>> _shared;
    std::vector<std::function<void(World&)>> _loginHandlers;
    std::vector<std::function<void(World&)>> _dayHandlers;
    std::vector<std::function<void(const Deed&, World&)>> _deedHandlers;
    std::vector<std::function<void(World&)>> _followers;
    std::map<String, Cue> _cues;
};

template <class State>
State& Worlds::shared() {
    std::shared_ptr<void>& held = _shared[&KEY_OF<State>];
    if (!held) held = std::make_shared<State>(*this);
    return *static_cast<State*>(held.get());
}

template <class Request, class Function>
void Worlds::answer(Function handler) {
    game.on<Request>([this, handler](const Request& request, Session& session) mutable {
        World& world = of(session.account);
        serve(world, [&] {
            if constexpr (std::is_void_v<decltype(handler(request, world))>) {
                handler(request, world);
            } else {
                world.push(handler(request, world));
            }
        });
    });
}

template <class Data, class Function>
void Worlds::onCue(const String& name, Function handler) {
    _cues[name] = [handler](std::string_view json, World& world) {
        Data data{};
        readCue(json, FieldRef(data));
        handler(data, world);
    };
}

}  // namespace ovri
