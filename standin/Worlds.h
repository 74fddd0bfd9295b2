#pragma once

#include "standin/GameServer.h"
#include "standin/World.h"

namespace ovri {

/// Gives the stand-in game server a memory: one small world for each account, made when its roles are first asked
/// for. An account whose name begins with "new:" gets a role that has just been created.
class Worlds {
public:
    Worlds(GameServer& game, int chatPort);
    Worlds(const Worlds&) = delete;

    /// A script may change it before the account logs in.
    World& of(const String& account);

private:
    void serveLogin();
    void serveBelongings();
    void serveSettings();

    /// `handler(request, world)` gives the reply.
    template <class Request, class Function>
    void answer(Function handler);

    GameServer& _game;
    std::map<String, World> _worlds;
    std::size_t _namesProposed = 0;
};

}  // namespace ovri
