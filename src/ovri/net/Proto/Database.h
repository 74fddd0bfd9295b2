#pragma once

// Between a game server and its database. The client only decodes these.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/StoredRecords.h"

namespace ovri {

/// The game server stops.
struct GameSrvStopNotify {
    MESSAGE(65418)
};

/// Loads all legions.
struct LoadCorpsBaseReq {
    MESSAGE(65420)
};

struct LoadCorpsBaseRsp {
    std::vector<DbCorpsBase> infoList;  // all stored legions
    MESSAGE(65421, infoList)
};

/// Loads all pirates.
struct LoadPirateDataReq {
    MESSAGE(65422)
};

struct LoadPirateDataRsp {
    std::vector<DbPirateData> infoList;  // all stored pirates
    MESSAGE(65423, infoList)
};

/// Loads all public records.
struct LoadPublicBaseReq {
    MESSAGE(65424)
};

struct LoadPublicBaseRsp {
    std::vector<DbPublicBase> infoList;  // all stored public records
    MESSAGE(65425, infoList)
};

/// Loads all rankings.
struct LoadRankBaseReq {
    MESSAGE(65426)
};

struct LoadRankBaseRsp {
    std::vector<DbRankBase> infoList;  // all stored rankings
    MESSAGE(65427, infoList)
};

/// Loads every account.
struct LoadAllAccountReq {
    MESSAGE(65428)
};

struct LoadAllAccountRsp {
    std::vector<AccountDbInfo> infoList;  // every account with all its stored records
    MESSAGE(65429, infoList)
};

/// Saves one legion.
struct SaveCorpsBaseReq {
    DbCorpsBase info;
    MESSAGE(65440, info)
};

/// Saves all legions.
struct SaveAllCorpsBaseReq {
    std::vector<DbCorpsBase> infoList;
    MESSAGE(65441, infoList)
};

/// Saves one pirate.
struct SavePirateDataReq {
    DbPirateData info;
    MESSAGE(65442, info)
};

/// Saves all pirates.
struct SaveAllPirateDataReq {
    std::vector<DbPirateData> infoList;
    MESSAGE(65443, infoList)
};

/// Saves one public record.
struct SavePublicBaseReq {
    DbPublicBase info;
    MESSAGE(65444, info)
};

/// Saves all public records.
struct SaveAllPublicBaseReq {
    std::vector<DbPublicBase> infoList;
    MESSAGE(65445, infoList)
};

/// Saves one ranking.
struct SaveRankBaseReq {
    DbRankBase info;
    MESSAGE(65446, info)
};

/// Saves all rankings.
struct SaveAllRankBaseReq {
    std::vector<DbRankBase> infoList;
    MESSAGE(65447, infoList)
};

/// Saves all of a player but the base record.
struct SavePlayerReq {
    PlayerDbInfo info;
    MESSAGE(65448, info)
};

/// Saves every account with all its records.
struct SaveAllPlayerReq {
    std::vector<AccountDbInfo> infoList;
    MESSAGE(65449, infoList)
};

/// Saves mails addressed to players who are not online.
struct SaveOfflineMailReq {
    std::vector<DbPlayerMail> infoList;
    MESSAGE(65450, infoList)
};

/// Saves scout reports for players who are not online.
struct SaveOfflineReportScoutReq {
    std::vector<DbPlayerReportScout> infoList;
    MESSAGE(65451, infoList)
};

/// Saves fight reports for players who are not online.
struct SaveOfflineReportFightReq {
    std::vector<DbPlayerReportFight> infoList;
    MESSAGE(65452, infoList)
};

/// Records a login.
struct SavePlayerOnlineReq {
    DbPlayerOnline info;
    MESSAGE(65453, info)
};

/// Records a logout.
struct SavePlayerOfflineReq {
    DbPlayerOffline info;
    MESSAGE(65454, info)
};

/// Loads all activities.
struct LoadActivityBaseReq {
    MESSAGE(65456)
};

struct LoadActivityBaseRsp {
    std::vector<DbActivityBase> infoList;  // all stored activities
    MESSAGE(65457, infoList)
};

/// Saves activities.
struct SaveActivityBaseReq {
    std::vector<DbActivityBase> infoList;
    MESSAGE(65458, infoList)
};

/// Saves one player's base record.
struct SavePlayerBaseReq {
    DbPlayerBase playerBase;
    MESSAGE(65459, playerBase)
};

/// A stop begins.
struct GameBeginStopNotify {
    MESSAGE(65460)
};

/// The stop is complete.
struct GameEndStopNotify {
    MESSAGE(65461)
};

/// Saves map spawn records.
struct SaveMapBrushDataReq {
    std::vector<DbMapBrushData> infoList;
    MESSAGE(65462, infoList)
};

/// Loads map spawn records.
struct LoadMapBrushDataReq {
    MESSAGE(65463)
};

struct LoadMapBrushDataRsp {
    std::vector<DbMapBrushData> infoList;  // all stored map spawn records
    MESSAGE(65464, infoList)
};

/// Saves one city.
struct SaveCityWarDataReq {
    DbCityWar info;
    MESSAGE(65465, info)
};

/// Loads all cities.
struct LoadCityWarDataReq {
    MESSAGE(65466)
};

struct LoadCityWarDataRsp {
    std::vector<DbCityWar> infoList;  // all stored cities
    MESSAGE(65467, infoList)
};

/// Loads one player's mails and reports.
struct LoadMailReportDataReq {
    Int64 roleId = 0;
    MESSAGE(65468, roleId)
};

struct LoadMailReportDataRsp {
    Int64 roleId = 0;                                  // the player concerned
    std::vector<DbPlayerMail> mailData;                // the player's mails
    std::vector<DbPlayerReportScout> reportScoutData;  // the player's scout reports
    std::vector<DbPlayerReportFight> reportFightData;  // the player's fight reports
    MESSAGE(65469, roleId, mailData, reportScoutData, reportFightData)
};

}  // namespace ovri
