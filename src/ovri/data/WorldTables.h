#pragma once

#include "engine/tables.h"
#include "ovri/data/Spot.h"
#include "ovri/net/Proto/SocialRecords.h"

// What stands on the world map whoever plays on it. worldMap.h looks it up by position.

namespace ovri {

/// The `type` of a row below, and of a MapViewData.
enum MapObjectKind : UInt16 { MAP_GONE = 1, MAP_MINE, MAP_CITY, MAP_PLAYER, MAP_PIRATE = 10 };

/// A line of the world map: the tiles that share an x.
struct ZuoBiaoCfg {
    using Layer = std::vector<std::array<Int32, 2>>;  // y and the id of what stands there, by rising y

    Int32 x = 0;
    Layer decorations;  // each at the tile of its least x and y
    Layer objects;      // mines, cities, pirates and the boss
    TABLE("ZuoBiaoCfg", x, decorations, objects)
};

/// A kind of decoration: nothing can stand on an island, anything on a land surface.
struct ZhuangShiWuCfg {
    enum : Int32 { EDGE = 1, ISLAND, LAND };
    static constexpr Int32 EDGE_ID = 999999;

    Int32 id = 0;
    String name;
    Int32 leixing = 0;     // EDGE, ISLAND or LAND
    Int32 kuan = 0;        // tiles along x
    Int32 gao = 0;         // tiles along y
    Int64 waixing_id = 0;  // the model
    Int32 mianji = 0;      // 1 for an island
    Int32 type = 0;        // 9: scenery
    TABLE("ZhuangShiWuCfg", id, name, leixing, kuan, gao, waixing_id, mianji, type)
};

/// A kind of mine on the world map, at one level.
struct KuangDianCfg {
    static constexpr Int32 FOR_TEAMS = 2;

    Int32 id = 0;
    String name;
    Int32 type = 0;  // of map object
    Int32 lvl = 0;
    Int32 leixing = 0;      // its resource, whose item id is that of gold plus this
    Int64 chanchusudu = 0;  // what a troop gathers in a minute
    Int32 zudui = 0;        // FOR_TEAMS: others may be invited to the march
    Int64 waixing_id = 0;   // the model
    TABLE("KuangDianCfg", id, name, type, lvl, leixing, chanchusudu, zudui, waixing_id)
};

/// A city, whose id ends in 1, or one of the four strongholds around it, which have the next ids.
struct ChengShiCfg {
    static constexpr Int32 CENTRE = 1;

    Int32 id = 0;
    String name;
    Int32 type = 0;  // of map object
    Int32 lvl = 0;
    Int32 jibie = 0;             // the grade, from 1, the capital, to 5, a town
    Int32 leix = 0;              // CENTRE; 2 to 4 its lines; 5 its military district
    Int64 waixing_id = 0;        // the model
    std::vector<Int32> zuobiao;  // x and y of a centre
    std::vector<Int64> guanzhi;  // the offices of a centre
    TABLE("ChengShiCfg", id, name, type, lvl, jibie, leix, waixing_id, zuobiao, guanzhi)
};

/// A kind of pirate stronghold, at one level.
struct HaiDaoCfg {
    Int32 id = 0;
    String name;
    Int32 type = 0;  // of map object
    Int32 lvl = 0;
    Int64 waixing_id = 0;   // the model
    String diaoluomiaoshu;  // what it drops, in words
    TABLE("HaiDaoCfg", id, name, type, lvl, waixing_id, diaoluomiaoshu)
};

/// A base of the novice map, which no server knows.
struct XSCaiwanjiaCfg : MapViewData {
    enum : Int32 { HOSTILE = 1, ALLIED };

    Int32 junTuanID = 0;    // its side
    Int64 model = 0;        // shown in place of the look of its prosperity
    Int32 zhangjie_id = 0;  // the chapter and the stage whose victory takes it
    Int32 zhanyi_id = 0;
    TABLE("XSCaiwanjiaCfg", pos, playerName, lv, fanRong, fanRongMax, fanRongLv, head, status, playerId, type, power,
          junXian, junTuan, sign, vip, junTuanID, model, zhangjie_id, zhanyi_id)
};

/// What a team gains from a pirate, by its size.
struct RenShuXiuZhengCfg {
    Int32 id = 0;    // the number of members
    Int32 name = 0;  // the rate, in percent
    TABLE("RenShuXiuZhengCfg", id, name)
};

/// How a player's base looks on the map, by its level of prosperity.
struct WanJiaJiDiCfg {
    Int32 id = 0;
    Int64 waixing_id = 0;  // the model
    Int64 feixu_id = 0;    // that of its ruin
    Int32 base = 0;        // the island under it
    Spot flag_pos;
    TABLE("WanJiaJiDiCfg", id, waixing_id, feixu_id, base, flag_pos)
};

}  // namespace ovri
