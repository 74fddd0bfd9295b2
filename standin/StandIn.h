#pragma once

#include "standin/GameServer.h"
#include "standin/HttpServer.h"
#include "standin/LoginService.h"
#include "standin/TraceLog.h"
#include "standin/UpdateServer.h"
#include "standin/Worlds.h"

namespace ovri {

/// All that the client expects on the other side of the network, on free ports and on the loop of whoever makes it.
class StandIn {
public:
    StandIn();

    /// The client's switches that lead it here, by name.
    std::map<String, String> switches() const;

    GameServer game;
    GameServer chat;
    Worlds worlds{game, chat};
    HttpServer web;
    LoginService login{web, game.port()};
    UpdateServer update{web};
    TraceLog trace{web};
};

}  // namespace ovri
