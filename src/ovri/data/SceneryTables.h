#pragma once

#include "engine/tables.h"
#include "ovri/data/Spot.h"

// The tables that place the living scenery of the home base. Places are scene pixels.

namespace ovri {

/// A carrier's berth, by its number from 1.
struct HangMuzuobiaoCfg {
    Int32 id = 0;
    Spot pos;
    Spot target_pos;  // where a carrier that sails out goes
    TABLE("HangMuzuobiaoCfg", id, pos, target_pos)
};

/// A decoration, by the id of its scene object.
struct MainZhuangShiWuCfg {
    Int32 id = 0;
    Int64 model_id = 0;
    double scaleX = 1, scaleY = 1;  // times the model's own; a negative one mirrors
    Spot coordinate;
    TABLE("MainZhuangShiWuCfg", id, model_id, scaleX, scaleY, coordinate)
};

/// A refugee and the two ends of his walk.
struct NanMinCfg {
    Int64 id = 0;
    Spot start_pos, end_pos;
    // The server's own: his thanks and his gifts
    String des;
    std::vector<std::array<Int64, 3>> reward;
    TABLE("NanMinCfg", id, start_pos, end_pos, des, reward)
};

/// A point of a route.
struct Waypoint {
    double x = 0, y = 0;
    double seconds = 3;  // to get there
    double scale = 1;    // any other is reached on the way, and the group then rests as long as the way took
    FIELDS(x, y, seconds, scale)

    Point place() const { return {x, y}; }
};

/// A group that moves about: a patrol, a vehicle, a flight or, under a weapon's id, that weapon on parade.
struct ZhuChengDongTaiCfg {
    static constexpr Int32 PLANES = 5, HELICOPTERS = 8;

    Int64 id = 0;
    Int32 type = 0;               // there is one patrol of each
    Int32 num = 0;                // of figures; 0 counts as 1
    std::array<String, 2> skins;  // on the way down or level, and on the way up
    double isAnimation = 0;       // frames a second; 0: the skins are still pictures
    Int32 isShadow = 0;
    std::vector<Waypoint> paths;
    Int32 isLoop = 0;
    Int32 removeSelf = 0;  // at the end of a route that does not loop
    Int32 judian = 0;      // the stronghold that must be taken before a patrol shows; 0 none
    TABLE("ZhuChengDongTaiCfg", id, type, num, skins, isAnimation, isShadow, paths, isLoop, removeSelf, judian)
};

/// One of the enemy's figures in a stronghold.
struct Occupier {
    Int64 weaponId = 0;
    double x = 0, y = 0;
    double scaleX = 1;
    int direction = 1;
    double scale = 1;
    FIELDS(weaponId, x, y, scaleX, direction, scale)
};

/// A stronghold on the island, and the stage of the campaign in which it is taken.
struct XSCJuDianCfg {
    Int32 id = 0;
    Int32 zhangjie_id = 0;  // the chapter
    Int64 zhanyi_id = 0;    // the stage
    String name;
    std::array<double, 4> weizhi{};  // x, y, and the sides of its ground
    Spot name_weizhi;
    std::vector<Occupier> model;  // placed from its middle
    std::vector<int> shabao;      // the corners with sandbags: 1 to 4, clockwise from the top
    Int32 judian_up = 0;          // the stronghold before it
    Int32 lv_2 = 0;               // the level of the control centre needed to attack it
    TABLE("XSCJuDianCfg", id, zhangjie_id, zhanyi_id, name, weizhi, name_weizhi, model, shabao, judian_up, lv_2)
};

/// Where the produced weapons of one kind stand on the home base.
struct WuQizuobiaoCfg {
    Int64 id = 0;  // of the weapon
    Int64 model = 0;
    double fanzhuan = 1;  // -1 mirrors the model
    Spot pos;
    TABLE("WuQizuobiaoCfg", id, model, fanzhuan, pos)
};

}  // namespace ovri
