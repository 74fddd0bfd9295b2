#pragma once

// The war for cities, and their offices.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

/// A troop that defends a city.
struct CityScoutTroop {
    Int64 roleId = 0;   // not read
    String roleName;    // name of the troop's owner
    UInt32 headId = 0;  // owner's avatar id
    Int64 corpsId = 0;  // not read
    String corpsName;   // owner's legion name
    FIELDS(roleId, roleName, headId, corpsId, corpsName)
};

/// A report of the city war.
struct CityReport {
    Int64 id = 0;         // not read
    UInt32 time = 0;      // server time in seconds of the fight
    Int64 atkId = 0;      // attacker's role id
    String atkName;       // attacker's name
    Int64 defId = 0;      // defender's role id
    String defName;       // defender's name
    UInt32 cityId = 0;    // city id, a row of ChengShiCfg
    UInt16 result = 0;    // 0 and 1 the attacker lost, 2 and 3 won; 1 and 3 name the city
    Int64 btId = 0;       // id of the fight report, fetched with FightReportReq
    UInt16 side = 0;      // 0 tells the report from the attacking side, any other value from the defending side
    String atkCorpsName;  // attacker's legion name
    String defCorpsName;  // defender's legion name
    FIELDS(id, time, atkId, atkName, defId, defName, cityId, result, btId, side, atkCorpsName, defCorpsName)
};

/// A city as the list shows it.
struct CityState {
    UInt32 cityId = 0;  // city id (ChengShiCfg row)
    Int64 corpsId = 0;  // holding legion, 0 for none
    String corpsName;   // holding legion's name
    UInt16 status = 0;  // 0 shows the holder; 1 and 2 have texts of their own
    UInt32 time1 = 0;   // not read
    UInt32 time2 = 0;   // server time in seconds shown, as month, day, hour and minute, in the own legion's city list
    FIELDS(cityId, corpsId, corpsName, status, time1, time2)
};

/// An office and its holder.
struct CityWarOffice {
    UInt32 officeId = 0;  // office id, a row of ChengShiGuanZhiCfg
    Int64 id = 0;         // holder's role id, named when the office is taken away
    String name;          // holder's name, empty while the office is vacant
    UInt16 lv = 0;        // holder's level
    Int64 power = 0;      // holder's power
    UInt32 head = 0;      // holder's avatar id
    Int64 corpsId = 0;    // holder's legion id
    String corpsName;     // holder's legion name
    FIELDS(officeId, id, name, lv, power, head, corpsId, corpsName)
};

/// Scouts a city.
struct CityScoutReq {
    UInt32 pos = 0;
    MESSAGE(12800, pos)
};

struct CityScoutRsp {
    UInt32 pos = 0;
    UInt32 remainTime = 0;  // seconds
    UInt32 hpCur = 0;
    UInt32 hpMax = 0;
    UInt16 status = 0;
    std::vector<CityScoutTroop> troopList;  // the garrison
    MESSAGE(12801, pos, remainTime, hpCur, hpMax, status, troopList)
};

/// Asks for the reports of the city war.
struct CityReportReq {
    MESSAGE(12802)
};

struct CityReportRsp {
    std::vector<CityReport> infoList;
    MESSAGE(12803, infoList)
};

/// A new report.
struct CityReportNotify {
    CityReport info;
    MESSAGE(12804, info)
};

/// Asks for the state of every city.
struct CityStateListReq {
    MESSAGE(12806)
};

struct CityStateListRsp {
    std::vector<CityState> infoList;
    MESSAGE(12807, infoList)
};

/// Asks for the bonus of the legion's cities. A request, in spite of its ending.
struct CityOwnBonusRep {
    MESSAGE(12808)
};

struct CityOwnBonusRsp {
    UInt32 jing = 0;  // waiting to be collected: gems, oil, silicon, iron, copper
    UInt32 you = 0;
    UInt32 gui = 0;
    UInt32 tie = 0;
    UInt32 dian = 0;
    UInt32 rate1 = 0;  // office bonus
    UInt32 rate2 = 0;  // prosperity bonus
    Int64 tjJing = 0;  // the same five as totals
    Int64 tjYou = 0;
    Int64 tjGui = 0;
    Int64 tjTie = 0;
    Int64 tjDian = 0;
    Int64 jsmz = 0;    // item 24000023, waiting
    Int64 tjJsmz = 0;  // and in total
    Int64 bx = 0;      // not read
    Int64 tjBx = 0;    // not read
    MESSAGE(12809, jing, you, gui, tie, dian, rate1, rate2, tjJing, tjYou, tjGui, tjTie, tjDian, jsmz, tjJsmz, bx, tjBx)
};

/// Collects the bonus.
struct CityTaxReq {
    MESSAGE(12810)
};

struct CityTaxRsp {
    UInt16 result = 0;  // 0 nothing was collected
    MESSAGE(12811, result)
};

/// Asks for the holders of all offices.
struct CityAllOfficeListReq {
    MESSAGE(12812)
};

struct CityAllOfficeListRsp {
    std::vector<CityWarOffice> infoList;
    MESSAGE(12813, infoList)
};

/// Asks for the offices of the own legion.
struct CityTeamOfficeListReq {
    MESSAGE(12814)
};

struct CityTeamOfficeListRsp {
    std::vector<CityWarOffice> infoList;
    MESSAGE(12815, infoList)
};

/// Appoints or dismisses the holder of an office.
struct CitySetOffcieReq {
    UInt32 officeId = 0;
    Int64 id = 0;     // role id
    UInt16 type = 0;  // 0 appoint, 1 dismiss
    MESSAGE(12816, officeId, id, type)
};

struct CitySetOffcieRsp {
    Int64 type = 0;
    CityWarOffice info;
    MESSAGE(12817, type, info)
};

/// Asks for a merit ranking.
struct CityMeritListReq {
    UInt16 page = 0;
    UInt16 type = 0;  // 0 all players, 1 the own legion
    MESSAGE(12818, page, type)
};

struct CityMeritListRsp {
    UInt16 page = 0;
    UInt16 type = 0;
    std::vector<RankData> list;  // `value` is the power, `value1` the merit
    RankData selfInfo;           // not read
    MESSAGE(12819, page, type, list, selfInfo)
};

/// Sends the president's announcement.
struct CityNationMailReq {
    String context;  // at most 30 characters
    MESSAGE(12820, context)
};

struct CityNationMailRsp {
    Int16 num = 0;     // announcements left
    Int16 result = 0;  // 1 sent
    MESSAGE(12821, num, result)
};

/// Asks how many announcements are left.
struct CityNationMailNumReq {
    MESSAGE(12822)
};

struct CityNationMailNumRsp {
    Int16 num = 0;
    MESSAGE(12823, num)
};

/// Asks for the first three of the last war.
struct CityLastMeritListReq {
    MESSAGE(12824)
};

struct CityLastMeritListRsp {
    std::vector<String> infoList;  // names; may be fewer, or empty
    MESSAGE(12825, infoList)
};

}  // namespace ovri
