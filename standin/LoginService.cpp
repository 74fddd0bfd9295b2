/*
 * Fills the server list once and hangs the login routes on the web server. The addresses are
 * encoded at the start, while the server list, the reinstall flag and the order count are read at
 * each request, so a script can change `servers` or `reinstall` at any time. The handlers hold
 * `this`, so the service must live as long as its routes are asked.
 */
#include "standin/LoginService.h"

#include "engine/format.h"
#include "engine/json.h"

namespace ovri {
namespace {

using Request = HttpServer::Request;
using Response = HttpServer::Response;
using Texts = std::map<String, String>;

constexpr int SERVER_COUNT = 108;  // three tabs in the chooser
constexpr int NEW_SERVERS = 4;
constexpr int MAINTENANCE_EVERY = 17;
constexpr int FIRST_SERVER_ID = 1001;
constexpr std::string_view SEAS[] = {"怒海", "铁血", "烽火", "雷霆", "破浪", "钢铁",
                                     "深蓝", "远洋", "烈焰", "荣耀", "风暴"};
constexpr std::string_view DEEDS[] = {"争锋", "舰队", "前线", "突袭", "远征", "雄师", "防线", "战歌", "奇兵", "堡垒"};

struct Reinstall {
    bool reinstall = false;
    String downloadUrl;
    FIELDS(reinstall, downloadUrl)
};

template <class Payload>
Response success(const Payload& payload) {
    return {.body = join(R"({"ret":1,"msg":)", toJson(payload), "}")};
}

// Areas count from 1. Area 108 is not open yet, 104 to 107 are new, and of the rest each multiple
// of 17, such as 34, is under maintenance.
ServerInfo::State stateOf(int area) {
    if (area == SERVER_COUNT) return ServerInfo::NOT_OPEN;
    if (area >= SERVER_COUNT - NEW_SERVERS) return ServerInfo::NEW;
    return area % MAINTENANCE_EVERY == 0 ? ServerInfo::MAINTENANCE : ServerInfo::BUSY;
}

// Area 1 gets the id 1001 and area 108 the id 1108.
ServerInfo serverOf(int area, std::string_view title, int port) {
    const String zone = join(area, "区");
    return {.server = "127.0.0.1",
            .port = port,
            .server_id = join(FIRST_SERVER_ID + area - 1),
            .name = join(zone, " ", title),
            .zone_name = zone,
            .name_info = join("S", area),
            .area_id = area,
            .type = stateOf(area)};
}

// An unreadable `userId` is refused by `ret` 0 in the JSON, while the HTTP status stays 200.
// Without a name the user id serves as one.
Response checkAccount(const Request& request) {
    std::map<String, RawJson> result;
    String user, name;
    readJson(request.parameter("data"), result);
    if (!readJson(result["userId"].text, user)) return {.body = R"({"ret":0,"msg":"no such user"})"};
    if (!readJson(result["userName"].text, name)) name = user;
    return success(Texts{{"account", user}, {"nick_name", name}});
}

}  // namespace

LoginService::LoginService(HttpServer& web, int gamePort) : _gamePort(gamePort) {
    for (int i = 0; i < SERVER_COUNT; ++i) {
        // 11 and 10 share no divisor, so the pairs repeat only after 110 servers: no two of the
        // 108 have the same title.
        servers.push_back(serverOf(i + 1, join(SEAS[i % std::size(SEAS)], DEEDS[i % std::size(DEEDS)]), gamePort));
    }
    const Texts addresses{{"login_url", web.url()},
                          {"server_url", web.url()},
                          {"client_url", web.url("/package")},
                          {"recharge_url", web.url("/pay/callback")},
                          {"tracelog_url", web.url()},
                          {"pt_id", "2"},
                          {"pt_name", "xarqa"}};
    web.serve("/serverUrl1/getUrl", success(addresses).body);
    web.route("/Login/getAccount", checkAccount);
    web.route("/api/server", [this](const Request& request) { return success(serverList(request)); });
    web.route("/reinstall/reinstall", [this, url = web.url("/download")](const Request&) {
        return success(Reinstall{reinstall, url});
    });
    web.route("/pay/api/getOrderNum", [this](const Request&) { return success(join("order", ++_orders)); });
}

ServerList LoginService::serverList(const Request& request) const {
    ServerList offer{.list = servers};
    if (request.parameter("test") == "1") {
        // Takes the area after the last and goes into this offer only; `servers` is unchanged.
        offer.list.push_back(serverOf(static_cast<int>(servers.size()) + 1, "内部测试", _gamePort));
    }
    for (const ServerInfo& server : servers) {
        // Each match replaces the one before, so the last in the list wins. The loop is over
        // `servers`, which keeps the test server from being recommended.
        if (server.type <= ServerInfo::BUSY) offer.recom_server = server;
    }
    for (const ServerInfo& server : offer.list) {
        if (server.server_id == request.parameter("s1")) offer.last_list.push_back(server);
    }
    return offer;
}

}  // namespace ovri
