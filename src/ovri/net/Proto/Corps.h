#pragma once

// The legion ("corps"): membership, management, donations, store and news.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/CommonRecords.h"
#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

/// A legion as the list shows it.
struct CorpsBrief {
    Int64 corpsId = 0;  // legion id
    String corpsName;
    UInt16 rank = 0;       // legion's place
    UInt16 memberNum = 0;  // members
    Int64 power = 0;
    Int16 corpsLv = 0;  // legion level
    FIELDS(corpsId, corpsName, rank, memberNum, power, corpsLv)
};

/// A legion as outsiders see it.
struct CorpsDetail {
    Int64 corpsId = 0;
    String corpsName;
    String chiefName;
    Int16 rank = 0;
    Int16 memberNum = 0;
    Int64 power = 0;
    Int16 joinType = 0;    // 1 or 2; the limits belong to 2
    Int16 lvLimit = 0;     // lowest level to join (0 none)
    Int64 powerLimit = 0;  // lowest power to join
    String annouceOuter;   // announcement shown to outsiders
    Int16 corpsLv = 0;
    Int32 emblemId = 0;
    Int32 frameId = 0;    // emblem frame id
    Int32 honorRank = 0;  // honour rank (1 the first)
    FIELDS(corpsId, corpsName, chiefName, rank, memberNum, power, joinType, lvLimit, powerLimit, annouceOuter, corpsLv,
           emblemId, frameId, honorRank)
};

/// An applicant.
struct CorpsApplyMember {
    Int64 roleId = 0;  // applicant's role id
    String name;
    UInt16 lv = 0;
    Int64 power = 0;
    FIELDS(roleId, name, lv, power)
};

/// A legion technology.
struct IdLvValue {
    Int64 id = 0;  // legion technology id
    UInt16 lv = 0;
    Int64 curVal = 0;  // donations gathered towards the next level
    FIELDS(id, lv, curVal)
};

/// A piece of military news. Kinds: 1 a member attacked, 2 was attacked, 3 is being marched on, 4 prisoners, 5 a legion
/// city is about to be attacked, 6 was attacked, 7 a member attacked a city.
struct CorpsInformation {
    Int16 infoType = 0;
    Int64 roleId = 0;  // the member concerned, or a city id for kinds 5 and 6
    String roleName;
    Int64 targetId = 0;  // the other side, or a city id for kind 7
    String targetName;
    Int16 result = 0;                  // 1 the member's side won (the attack, or the defence)
    Int64 resourceTtl = 0;             // resources taken (by the member in an attack, from the member in a defence)
    Int64 lostTtl = 0;                 // war losses (the other side's in an attack, the member's in a defence)
    String corpsName;                  // the other side's legion (empty none)
    Int64 infoTime = 0;                // time of the news
    std::vector<String> roleNameList;  // the members under attack (kind 3)
    FIELDS(infoType, roleId, roleName, targetId, targetName, result, resourceTtl, lostTtl, corpsName, infoTime,
           roleNameList)
};

/// Asks for a page of 20 legions.
struct CorpsListReq {
    UInt16 page = 0;  // from 1
    MESSAGE(11900, page)
};

struct CorpsListRsp {
    std::vector<CorpsBrief> corpsList;
    std::vector<Int64> applyList;  // legions to which the player has applied
    UInt16 page = 0;
    MESSAGE(11901, corpsList, applyList, page)
};

/// Asks for the details of a legion.
struct CorpsDetailReq {
    Int64 corpsId = 0;
    MESSAGE(11902, corpsId)
};

struct CorpsDetailRsp {
    CorpsDetail corpsDetail;
    MESSAGE(11903, corpsDetail)
};

/// Asks for the player's own legion.
struct CorpsInfoReq {
    MESSAGE(11904)
};

struct CorpsInfoRsp {
    Int64 corpsId = 0;
    String corpsName;
    UInt16 corpsLv = 0;
    String chiefName;
    UInt16 curMemberNum = 0;
    String announceInner;  // the notice for members
    Int64 conTtl = 0;      // construction points
    Int16 joinType = 0;    // 1 or 2; the limits belong to 2
    Int16 lvLimit = 0;
    Int64 powerLimit = 0;
    String annouceOuter;               // the public declaration
    Int32 emblemId = 0;                // not read: the role attribute is shown
    Int32 frameId = 0;                 // not read: the role attribute is shown
    std::vector<KeyInt32> emblemList;  // id and seconds of validity left; 0 for ever, -1 expired
    MESSAGE(11905, corpsId, corpsName, corpsLv, chiefName, curMemberNum, announceInner, conTtl, joinType, lvLimit,
            powerLimit, annouceOuter, emblemId, frameId, emblemList)
};

/// Founds a legion.
struct CorpsCreateReq {
    UInt16 joinType = 0;   // 1 or 2
    Int64 costType = 0;    // 1 resources, 2 gold
    String name;           // 1 to 6 characters
    String announceInner;  // at most 50 characters
    MESSAGE(11906, joinType, costType, name, announceInner)
};

struct CorpsCreateRsp {
    Int64 CorpsId = 0;
    MESSAGE(11907, CorpsId)
};

/// Applies to a legion.
struct CorpsApplyJoinReq {
    Int64 corpsId = 0;
    MESSAGE(11908, corpsId)
};

struct CorpsApplyJoinRsp {
    Int16 result = 0;  // 2 joined at once, else the application waits
    Int64 corpsId = 0;
    MESSAGE(11909, result, corpsId)
};

/// Leaves the legion.
struct CorpsQuitReq {
    Int64 corpsId = 0;
    MESSAGE(11910, corpsId)
};

struct CorpsQuitRsp {
    Int64 corpsId = 0;
    MESSAGE(11911, corpsId)
};

/// Decides on an application.
struct CorpsProcessApplyReq {
    Int64 roleId = 0;  // 0 with a refusal: all applicants
    Int64 isPass = 0;  // 1 accept, 2 refuse
    MESSAGE(11912, roleId, isPass)
};

struct CorpsProcessApplyRsp {
    Int64 roleId = 0;
    Int64 isPass = 0;
    MESSAGE(11913, roleId, isPass)
};

/// Expels a member.
struct CorpsKickoutReq {
    Int64 roleId = 0;
    MESSAGE(11914, roleId)
};

struct CorpsKickoutRsp {
    Int64 roleId = 0;
    MESSAGE(11915, roleId)
};

/// Gives a member another post.
struct CorpsAppointReq {
    Int64 roleId = 0;
    Int64 corpsPost = 0;  // 2 deputy, 3 ordinary member
    MESSAGE(11916, roleId, corpsPost)
};

struct CorpsAppointRsp {
    Int64 roleId = 0;
    Int64 corpsPost = 0;
    MESSAGE(11917, roleId, corpsPost)
};

/// Hands the chief's post to a member.
struct CorpsDemiseChiefReq {
    Int64 roleId = 0;
    MESSAGE(11918, roleId)
};

struct CorpsDemiseChiefRsp {
    Int64 roleId = 0;
    MESSAGE(11919, roleId)
};

/// Asks for the waiting applications.
struct CorpsApplyListReq {
    MESSAGE(11920)
};

struct CorpsApplyListRsp {
    std::vector<CorpsApplyMember> applyList;
    MESSAGE(11921, applyList)
};

/// Asks for all members.
struct CorpsMemberListReq {
    MESSAGE(11922)
};

struct CorpsMemberListRsp {
    std::vector<CorpsMember> memberList;
    MESSAGE(11923, memberList)
};

/// Reports what was earned while the donation window was open. No reply.
struct CorpsDonateAnnReq {
    Int64 value = 0;  // contribution
    MESSAGE(11924, value)
};

/// Looks for a legion by name.
struct CorpsSearchReq {
    String corpsName;
    MESSAGE(11926, corpsName)
};

struct CorpsSearchRsp {
    CorpsDetail corpsDetail;
    MESSAGE(11927, corpsDetail)
};

/// Changes the legion's settings.
struct CorpsSettingReq {
    UInt16 joinType = 0;  // 1 or 2; the limits belong to 2
    Int16 lv = 0;         // lowest level of an applicant; 0 none
    Int64 power = 0;      // lowest power of an applicant; 0 none
    String announceInner;
    String announceOuter;
    MESSAGE(11928, joinType, lv, power, announceInner, announceOuter)
};

struct CorpsSettingRsp {
    UInt16 joinType = 0;
    UInt16 lv = 0;
    Int64 power = 0;
    String announceInner;
    String announceOuter;
    MESSAGE(11929, joinType, lv, power, announceInner, announceOuter)
};

/// Donates to the legion's level.
struct CorpsLvDonateReq {
    UInt32 key = 0;  // row of JuanXianCfg: kind x 1000 + the number of this donation today
    MESSAGE(11930, key)
};

struct CorpsLvDonateRsp {
    Int64 total = 0;   // construction points now
    UInt16 dType = 0;  // 1 gold, 2 iron, 3 copper, 4 oil, 5 silicon, 6 gems
    UInt16 times = 0;  // donations of that kind today
    MESSAGE(11931, total, dType, times)
};

/// Mails all members.
struct CorpsSendEMailReq {
    String content;  // 1 to 150 characters
    MESSAGE(11932, content)
};

struct CorpsSendEMailRsp {
    UInt16 result = 0;  // 1 sent
    MESSAGE(11933, result)
};

/// Asks for today's donations to the legion's level.
struct CorpsLvDonateInfoReq {
    MESSAGE(11934)
};

struct CorpsLvDonateInfoRsp {
    std::vector<KeyUInt16> donateVarList;  // kind and count
    MESSAGE(11935, donateVarList)
};

/// Upgrades a legion building with construction points.
struct CorpsLvUpReq {
    UInt16 buildType = 0;  // 1 the legion, 2 technology hall, 3 welfare house
    MESSAGE(11936, buildType)
};

struct CorpsLvUpRsp {
    UInt16 lv = 0;
    UInt16 buildType = 0;
    Int64 conTtl = 0;  // construction points left
    MESSAGE(11937, lv, buildType, conTtl)
};

/// Donates to a legion technology.
struct CorpsTechDonateReq {
    Int64 techId = 0;
    UInt32 cfgKey = 0;  // row of KeJiJuanXianCfg: kind x 1000 + the number of this donation today
    MESSAGE(11938, techId, cfgKey)
};

struct CorpsTechDonateRsp {
    Int64 techId = 0;
    UInt16 techLv = 0;
    Int64 techCurVal = 0;  // experience towards the next level
    UInt16 donateType = 0;
    UInt16 times = 0;  // donations of that kind today
    MESSAGE(11939, techId, techLv, techCurVal, donateType, times)
};

/// Asks for the legion's technologies.
struct CorpsTechInfoReq {
    MESSAGE(11940)
};

struct CorpsTechInfoRsp {
    UInt16 lv = 0;  // of the technology hall
    std::vector<IdLvValue> techInfoList;
    std::vector<KeyUInt16> donateVarList;  // kind and count of today's donations
    MESSAGE(11941, lv, techInfoList, donateVarList)
};

/// Somebody has applied.
struct CorpsApplyNotify {
    CorpsApplyMember info;
    MESSAGE(11942, info)
};

/// The player has been expelled.
struct CorpsKickoutNotify {
    MESSAGE(11943)
};

/// Asks for the state of the legion store.
struct CorpsStoreInfoReq {
    MESSAGE(11944)
};

struct CorpsStoreInfoRsp {
    Int32 donate = 0;                // the player's contribution, the store's currency
    std::vector<KeyInt32> itemList;  // store row and how many the whole legion has bought
    std::vector<KeyInt32> buyList;   // store row and how many the player has bought
    MESSAGE(11945, donate, itemList, buyList)
};

/// Buys in the legion store.
struct CorpsBuyReq {
    Int32 key = 0;  // row of JunTuanShangdianCfg
    MESSAGE(11946, key)
};

struct CorpsBuyRsp {
    KeyInt32 info;     // the row and the legion's new count
    Int32 donate = 0;  // contribution left
    Int32 times = 0;   // the player's purchases of that row
    MESSAGE(11947, info, donate, times)
};

/// Asks for a page of 20 military news.
struct CorpsInformationReq {
    Int16 page = 0;  // from 1
    MESSAGE(11948, page)
};

struct CorpsInformationRsp {
    std::vector<CorpsInformation> infoList;
    Int16 page = 0;
    MESSAGE(11949, infoList, page)
};

/// Asks for a page of 20 civil or honour news.
struct CorpsMinQingReq {
    Int16 page = 0;  // from 1
    Int16 type = 0;  // 1 civil, 2 honour
    MESSAGE(11950, page, type)
};

struct CorpsMinQingRsp {
    Int16 page = 0;
    std::vector<KeyString> MinQingList;  // server time and text
    Int16 type = 0;
    MESSAGE(11951, page, MinQingList, type)
};

/// Rare goods have come into the store.
struct CorpsAddItemsNotify {
    KeyInt32 info;  // the row and the legion's count
    MESSAGE(11952, info)
};

}  // namespace ovri
