#pragma once

#include "ovri/net/ServerList.h"
#include "standin/HttpServer.h"

namespace ovri {

/// Stands in for the login service: service addresses, account check, server list, reinstall check and pay orders.
/// It takes every account for genuine, and all its servers are the one game server.
class LoginService {
public:
    LoginService(HttpServer& web, int gamePort);
    LoginService(const LoginService&) = delete;

    /// The server of area N stands at place N. The newest that is open is recommended.
    std::vector<ServerInfo> servers;
    /// Whether clients must fetch a new application package.
    bool reinstall = false;

private:
    ServerList serverList(const HttpServer::Request& request) const;

    int _gamePort;
    int _orders = 0;
};

}  // namespace ovri
