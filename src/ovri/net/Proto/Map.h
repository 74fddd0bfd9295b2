#pragma once

// What the world map shows. A tile is one number, x * 1000 + y.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/ArmyRecords.h"
#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

/// A march on the world map.
struct XingJunInfo {
    Int64 teamId = 0;                       // march id, unique per owner
    UInt32 startPos = 0;                    // tile it starts from
    UInt32 targetPos = 0;                   // tile it goes to
    UInt16 type = 0;                        // troop kind
    UInt32 speed = 0;                       // not read
    UInt32 hangMuLv = 0;                    // carrier level of the fleet drawn for it
    UInt32 remainTime = 0;                  // seconds left (0 in a notification ends the march)
    UInt32 totalTime = 0;                   // seconds of the whole march
    Int64 playerId = 0;                     // owner's role id
    std::vector<WeaponUnit> fightUnitList;  // its units
    Int64 junTuanId = 0;                    // owner's legion id
    FIELDS(teamId, startPos, targetPos, type, speed, hangMuLv, remainTime, totalTime, playerId, fightUnitList,
           junTuanId)
};

/// A fleet that attacks a pirate base.
struct PirateAttakerInfo {
    UInt16 hangMuLv = 0;                    // carrier level of the attacking fleet
    Int64 playerId = 0;                     // attacker's role id
    Int64 teamId = 0;                       // attacking march id
    std::vector<WeaponUnit> fightUnitList;  // its units
    UInt32 pos = 0;                         // tile the attack comes from
    FIELDS(hangMuLv, playerId, teamId, fightUnitList, pos)
};

/// A pirate base.
struct PirateInfo {
    UInt32 pos = 0;      // tile of the pirate base
    Int16 status = 0;    // 0 not under attack, 3 destroyed
    UInt32 hpMax = 0;    // full hit points
    UInt32 hpCur = 0;    // hit points already taken off (the rest is `hpMax` minus `hpCur`)
    UInt32 hpSpeed = 0;  // hit points taken off per second while attacked (0 otherwise)
    std::vector<PirateAttakerInfo> attackerInfoList;  // the marches attacking it
    FIELDS(pos, status, hpMax, hpCur, hpSpeed, attackerInfoList)
};

/// A city on the world map.
struct CityMapInfo {
    UInt32 pos = 0;       // the city's position, its key on the world map
    Int64 corpsId = 0;    // holding legion, 0 when no legion holds the city
    String corpsName;     // holding legion's name
    UInt32 hpCur = 0;     // current hit points
    UInt32 hpMax = 0;     // maximum hit points
    UInt32 hpSpeed = 0;   // hit points gained or lost per second, times 100
    UInt16 status = 0;    // 1 protected; 10 open to attack and recovering, 11 open to attack; 0 none of these
    UInt16 isAct = 0;     // 0 the city event is not running; 2 the city opens only at `pTime`
    UInt32 logoId = 0;    // holding legion's emblem id
    UInt32 borderId = 0;  // holding legion's emblem frame id
    UInt32 pTime = 0;     // server time in seconds at which the city's protection ends
    FIELDS(pos, corpsId, corpsName, hpCur, hpMax, hpSpeed, status, isAct, logoId, borderId, pTime)
};

/// Who gathers at a mine.
struct MapMineData {
    UInt32 pos = 0;             // the mine's position, its key on the world map
    UInt16 playerNum = 0;       // number of players gathering at the mine
    Int64 groupId = 0;          // legion id of the gathering players
    std::vector<Int64> idList;  // role ids of the gathering players
    FIELDS(pos, playerNum, groupId, idList)
};

/// Asks for what lies around a tile.
struct MapViewPlayerReq {
    Int32 pos = 0;  // the tile at the centre of the view (the client sends 999999 when it leaves the world map)
    MESSAGE(10900, pos)
};

struct MapViewPlayerRsp {
    std::vector<MapViewData> mapViewDataList;  // the bases in view
    std::vector<XingJunInfo> xingJunList;      // the marches in view
    std::vector<MapMineData> mapMineDataList;  // the mines in view
    MESSAGE(10901, mapViewDataList, xingJunList, mapMineDataList)
};

/// Asks for one base's details.
struct MapPlayerDetailReq {
    Int64 playerId = 0;  // the base owner's role id
    MESSAGE(10902, playerId)
};

struct MapPlayerDetailRsp {
    MapViewData mapViewData;  // the base
    MESSAGE(10903, mapViewData)
};

/// Bases in view have changed.
struct MapViewPlayerNotify {
    std::vector<MapViewData> mapViewDataList;  // bases that changed
    MESSAGE(10905, mapViewDataList)
};

/// Marches in view have changed.
struct XingJunNotify {
    std::vector<XingJunInfo> xingJunList;  // marches that changed
    MESSAGE(10907, xingJunList)
};

/// Asks for the players near a tile.
struct MapSearchReq {
    UInt32 pos = 0;  // the tile to search around (the last viewed tile)
    MESSAGE(10908, pos)
};

struct MapSearchRsp {
    std::vector<FriendsInfo> infoList;  // the nearby players
    MESSAGE(10909, infoList)
};

/// Mines in view have changed.
struct MapViewMineNotify {
    std::vector<MapMineData> mapMineDataList;  // mines that changed
    MESSAGE(10910, mapMineDataList)
};

/// Asks for the fight around a pirate base.
struct MapPirateWarSituationReq {
    UInt32 pos = 0;  // the pirate base's position
    MESSAGE(10920, pos)
};

struct MapPirateWarSituationRsp {
    PirateInfo pirateInfo;                  // the pirate base's state
    std::vector<MapViewData> defTroopList;  // the defenders
    std::vector<MapViewData> atkTroopList;  // the attackers
    UInt32 waitTime = 0;                    // waiting time of the first attacker
    MESSAGE(10921, pirateInfo, defTroopList, atkTroopList, waitTime)
};

/// Pirate bases have changed.
struct MapPirateInfoNotify {
    std::vector<PirateInfo> pirateList;  // pirate bases that changed
    MESSAGE(10923, pirateList)
};

/// Cities have changed.
struct MapCityInfoNotify {
    std::vector<CityMapInfo> infoList;  // cities that changed
    MESSAGE(10924, infoList)
};

/// Tells the server that the pirate war window has closed. No reply.
struct PiratePanelCloseReq {
    MESSAGE(10925)
};

/// Moves the player's base.
struct BaseRelocateReq {
    UInt32 pos = 0;      // the target tile
    UInt16 useType = 0;  // 1 pays with a relocation item the player owns, 0 pays the item's shop price instead
    MESSAGE(10930, pos, useType)
};

struct BaseRelocateRsp {
    UInt32 pos = 0;      // the new tile
    UInt16 useType = 0;  // how it was paid
    MESSAGE(10931, pos, useType)
};

}  // namespace ovri
