#pragma once

#include "engine/fields.h"

namespace ovri {

/// One game server, as the login service describes it.
struct ServerInfo {
    /// The values of `type`. All above BUSY keep the player out.
    enum State { NEW = 0, BUSY = 1, MAINTENANCE = 2, NOT_OPEN = 3 };

    String server;  // the host
    Int32 port = 0;
    String server_id;   // what the web services know it by
    String name;        // may hold colour runs
    String zone_name;   // for the channel's reports
    String name_info;   // for pay orders
    Int32 area_id = 0;  // its place in the full list, from 1
    Int32 type = NEW;
    FIELDS(server, port, server_id, name, zone_name, name_info, area_id, type)
};

/// What the login service offers to choose from.
struct ServerList {
    std::vector<ServerInfo> last_list;  // those played on, the most recent first
    std::optional<ServerInfo> recom_server;
    std::vector<ServerInfo> list;
    FIELDS(last_list, recom_server, list)

    /// The one that the player gets without choosing.
    std::optional<ServerInfo> preselected() const { return last_list.empty() ? recom_server : last_list.front(); }
};

}  // namespace ovri
