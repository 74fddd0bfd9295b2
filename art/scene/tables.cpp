/*
 * Reads the game's JSON tables from one folder into plain structs, one pass per table, with pairs
 * of numbers turned into points. Keys are looked up with a check, so a missing field throws
 * instead of leaving a zero.
 */
#include "tables.h"

#include <nlohmann/json.hpp>

#include <fstream>

namespace ovri::art {

Tables Tables::read(const std::string& folder) {
    const auto rows = [&](const char* table) {
        return nlohmann::json::parse(std::ifstream(folder + "/" + table + ".json"));
    };
    const auto point = [](const nlohmann::json& pair) { return Point{pair.at(0), pair.at(1)}; };
    Tables tables;
    for (const auto& row : rows("MoXingCfg")) {
        const Point offset = point(row.at("centerPos"));
        // The sign is turned: an offset of (12, -30) is kept as a centre of (-12, 30). A later row
        // with the same id replaces the earlier one.
        tables.avatars[row.at("id")] = {row.at("path"), {-offset.x, -offset.y}};
    }
    for (const auto& row : rows("JianZhuCfg")) tables.slots.push_back({row.at("type"), point(row.at("coordinate"))});
    for (const auto& row : rows("HangMuzuobiaoCfg")) tables.berths.push_back(point(row.at("pos")));
    for (const auto& row : rows("MainZhuangShiWuCfg")) tables.decorations.push_back(point(row.at("coordinate")));
    for (const auto& row : rows("NanMinCfg"))
        tables.refugees.push_back({point(row.at("start_pos")), point(row.at("end_pos"))});
    for (const auto& row : rows("routes")) {
        // The first row of a map creates its route, and further rows of that map extend it.
        Route& route = tables.routes[row.at("map")];
        for (const auto& station : row.at("road")) route.road.push_back(point(station));
        for (const auto& station : row.at("asides")) route.asides.push_back(point(station));
    }
    return tables;
}

}  // namespace ovri::art
