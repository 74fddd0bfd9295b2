#pragma once

// Mails, battle reports and scout reports.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/ArmyRecords.h"
#include "ovri/net/Proto/CommonRecords.h"

namespace ovri {

/// A report as the list shows it.
struct ReportBrief {
    Int64 id = 0;           // report id
    Int16 type = 0;         // 1 scout report, 2 an attack by the player, else a defence
    UInt32 loc = 0;         // tile of the event (0 when none)
    UInt16 result = 0;      // for an attack 1 victory, for a defence 1 defence failed
    String targetName;      // the other side's name
    UInt32 targetLv = 0;    // the other side's level
    UInt16 read = 0;        // 1 read
    UInt16 collected = 0;   // 1 marked as a favourite
    UInt32 sendTime = 0;    // time of the report
    UInt16 targetType = 0;  // troop kind of the target
    FIELDS(id, type, loc, result, targetName, targetLv, read, collected, sendTime, targetType)
};

/// A player garrisoned at a scouted target.
struct ZJRoleInfo {
    Int64 roleId = 0;  // not read
    String name;       // name of a player garrisoned at the scouted target
    UInt32 val = 0;    // that player's level
    FIELDS(roleId, name, val)
};

/// A whole scout report.
struct ReportScoutInfo {
    Int64 id = 0;      // report id
    UInt32 frMax = 0;  // target's prosperity limit
    UInt32 frCur = 0;  // target's prosperity
    UInt32 pos = 0;    // target tile
    Int64 baoshi = 0;  // the target's gems, iron, oil, copper and silicon
    Int64 tie = 0;
    Int64 you = 0;
    Int64 tong = 0;
    Int64 gui = 0;
    std::vector<GeneralUnit> generalList;  // target's generals
    std::vector<WeaponUnit> unitList;      // target's units
    UInt32 avatar = 0;                     // target's avatar id (0 none)
    UInt16 type = 0;                       // troop kind: 4 a base, 10 to 12 pirates, 14 a city, else a resource point
    String name;                           // target's name
    UInt32 lv = 0;                         // target's level
    UInt32 sendTime = 0;                   // time of the report
    String teamName;                       // target's legion name
    String zjTeamName;                     // legion of the troops stationed at the target
    Int64 targetPower = 0;
    Int64 targetId = 0;              // target's id (pirate or resource point id for such targets)
    std::vector<ZJRoleInfo> zjList;  // the stationed players
    Int64 zjValue = 0;               // the gathered amount shown for a resource point
    Int32 shipId = 0;                // target's carrier id
    Int32 shipLv = 0;                // target's carrier level
    FIELDS(id, frMax, frCur, pos, baoshi, tie, you, tong, gui, generalList, unitList, avatar, type, name, lv, sendTime,
           teamName, zjTeamName, targetPower, targetId, zjList, zjValue, shipId, shipLv)
};

/// A whole battle report.
struct ReportFightInfo {
    Int64 id = 0;     // report id
    Int64 atkId = 0;  // attacker's id
    String atkName;
    UInt32 atkAvatar = 0;
    UInt32 atkLv = 0;
    String atkJTName;                        // attacker's legion
    UInt32 atkLoc = 0;                       // attacker's tile
    std::vector<FightLoseUnit> atkLoseList;  // attacker's losses
    Int64 defId = 0;                         // below 1000000000000: no player
    String defName;
    UInt32 defAvatar = 0;
    UInt32 defLoc = 0;  // defender's tile
    String defJTName;   // defender's legion
    UInt32 defLv = 0;
    std::vector<FightLoseUnit> defLoseList;  // defender's losses
    UInt16 result = 0;                       // 1 the attacker won
    Int64 baoshi = 0;                        // plundered: gems, iron, oil, copper, silicon
    Int64 tie = 0;
    Int64 you = 0;
    Int64 tong = 0;
    Int64 gui = 0;
    std::vector<ItemReward> itemList;  // items won
    UInt32 sendTime = 0;               // time of the report
    UInt16 firstShot = 0;              // not read
    Int64 atkPower = 0;
    Int64 defPower = 0;
    std::vector<GeneralUnit> atkGeneral;
    std::vector<GeneralUnit> defGeneral;
    std::vector<WeaponUnit> atkList;  // attacker's units
    std::vector<WeaponUnit> defList;  // defender's units (empty: no replay)
    UInt16 type = 0;                  // troop kind of the fight (4 against a player's base)
    Int64 btlId = 0;                  // id of the stored fight, asked for to replay it
    Int32 exploit = 0;                // merit gained
    UInt16 reportType = 0;            // 0 the report is the player's attack, otherwise the player's defence
    Int16 atkVipLv = 0;
    Int16 defVipLv = 0;
    Int32 atkShipId = 0;  // attacker's carrier (0 none)
    Int32 defShipId = 0;  // defender's carrier (0 none)
    Int32 atkShipLv = 0;
    Int32 defShipLv = 0;
    std::vector<FightLoseUnit> atkPrisonerList;  // units the attacker captured
    std::vector<FightLoseUnit> defPrisonerList;  // units the defender captured
    Int64 zhansun = 0;                           // value of the units lost
    Int32 honor = 0;                             // honour change, may be negative
    Int32 atkCurFanrong = 0;                     // attacker's prosperity after the fight
    Int32 atkAddFanrong = 0;                     // its change
    Int32 atkFanrongMax = 0;                     // attacker's prosperity limit
    Int32 defCurFanrong = 0;
    Int32 defAddFanrong = 0;
    Int32 defFanrongMax = 0;
    FIELDS(id, atkId, atkName, atkAvatar, atkLv, atkJTName, atkLoc, atkLoseList, defId, defName, defAvatar, defLoc,
           defJTName, defLv, defLoseList, result, baoshi, tie, you, tong, gui, itemList, sendTime, firstShot, atkPower,
           defPower, atkGeneral, defGeneral, atkList, defList, type, btlId, exploit, reportType, atkVipLv, defVipLv,
           atkShipId, defShipId, atkShipLv, defShipLv, atkPrisonerList, defPrisonerList, zhansun, honor, atkCurFanrong,
           atkAddFanrong, atkFanrongMax, defCurFanrong, defAddFanrong, defFanrongMax)
};

/// A mail as the list shows it.
struct MailBrief {
    Int64 id = 0;      // mail id
    UInt16 type = 0;   // 1 a mail the player sent, 2 a mail the player received
    UInt16 state = 0;  // 0 unread, 1 read
    String title;
    UInt16 sort = 0;  // 1 a player's mail, otherwise a system mail
    UInt32 sendTime = 0;
    String oppsiteName;      // the other party's name
    UInt16 rewardState = 0;  // 0 attachments not yet taken, 1 taken
    UInt16 hasRewards = 0;   // 1 when the mail has attachments
    UInt16 sourceType = 0;   // 1 a legion mail
    FIELDS(id, type, state, title, sort, sendTime, oppsiteName, rewardState, hasRewards, sourceType)
};

/// A whole mail.
struct MailInfo {
    Int64 id = 0;     // mail id
    UInt16 type = 0;  // as in MailBrief
    UInt16 sort = 0;  // as in MailBrief
    UInt32 sendTime = 0;
    String sender;    // sender's name
    String receiver;  // receiver's name
    String title;
    String content;                    // the text
    std::vector<KeyInt32> rewardList;  // attachments, item id and count
    UInt16 state = 0;
    UInt16 rewardState = 0;
    Int64 oppositeId = 0;   // the other party's role id (0 none)
    UInt16 sourceType = 0;  // as in MailBrief
    FIELDS(id, type, sort, sendTime, sender, receiver, title, content, rewardList, state, rewardState, oppositeId,
           sourceType)
};

/// A player with whom mails were exchanged lately.
struct RecentContacts {
    UInt32 head = 0;  // avatar id
    String name;
    Int64 roleId = 0;
    Int16 level = 0;
    Int64 power = 0;
    FIELDS(head, name, roleId, level, power)
};

/// Asks for the mail list.
struct MailInfoReq {
    MESSAGE(11100)
};

struct MailInfoRsp {
    std::vector<MailBrief> mailList;  // the player's mails in brief
    MESSAGE(11101, mailList)
};

/// Sends a mail.
struct SendMailReq {
    std::vector<String> receiver;  // role names
    String title;
    String content;
    MESSAGE(11102, receiver, title, content)
};

struct SendMailRsp {
    MESSAGE(11103)
};

/// Reads one mail, or marks all as read.
struct ReadMailReq {
    UInt16 type = 0;  // 1 the mail `mailId`, 2 all received mails
    Int64 mailId = 0;
    MESSAGE(11104, type, mailId)
};

struct ReadMailRsp {
    UInt16 type = 0;
    std::vector<MailInfo> mailList;  // for type 1, the first is the mail asked for
    MESSAGE(11105, type, mailList)
};

/// Deletes mails.
struct DelMailReq {
    Int64 mailId = 0;
    UInt16 type = 0;  // 1 the mail `mailId`, 2 all received, 3 all sent
    MESSAGE(11106, mailId, type)
};

struct DelMailRsp {
    Int64 mailId = 0;
    UInt16 type = 0;
    MESSAGE(11107, mailId, type)
};

/// Takes the attachments of a mail.
struct GetMailRewardReq {
    Int64 mailId = 0;
    MESSAGE(11108, mailId)
};

struct GetMailRewardRsp {
    Int64 mailId = 0;
    MESSAGE(11109, mailId)
};

/// Mails have arrived.
struct MailInfoNotify {
    std::vector<MailBrief> mailList;
    MESSAGE(11111, mailList)
};

/// The server has removed mails.
struct MailDelNotify {
    std::vector<Int64> IdList;
    MESSAGE(11112, IdList)
};

/// Asks for the list of battle and scout reports.
struct ReportBriefReq {
    MESSAGE(11120)
};

struct ReportBriefRsp {
    std::vector<ReportBrief> reportList;
    MESSAGE(11121, reportList)
};

/// Asks for a whole report. ReportFightInfoRsp or ReportScoutInfoRsp answers, by its kind.
struct ReportInfoReq {
    Int64 id = 0;
    MESSAGE(11122, id)
};

struct ReportFightInfoRsp {
    ReportFightInfo report;
    MESSAGE(11123, report)
};

struct ReportScoutInfoRsp {
    ReportScoutInfo report;
    MESSAGE(11124, report)
};

/// Reports have arrived or gone. Deletions are applied last.
struct ReportBriefNotify {
    std::vector<ReportBrief> reportBriefList;
    std::vector<Int64> deleteList;
    MESSAGE(11125, reportBriefList, deleteList)
};

/// Marks every report as read.
struct ReportReadAllReq {
    MESSAGE(11126)
};

struct ReportReadAllRsp {
    MESSAGE(11127)
};

/// Changes the favourite mark of a report.
struct ReportCollectReq {
    Int64 id = 0;
    UInt16 type = 0;  // 1 add, 0 take out
    MESSAGE(11128, id, type)
};

struct ReportCollectRsp {
    Int64 id = 0;
    UInt16 type = 0;
    MESSAGE(11129, id, type)
};

/// Deletes reports.
struct ReportDeleteReq {
    Int64 id = 0;  // 0 all reports, 1 all favourites, else that report
    MESSAGE(11130, id)
};

struct ReportDeleteRsp {
    Int64 id = 0;
    MESSAGE(11131, id)
};

/// Scouts a tile. The client waits for ReportScoutInfoRsp.
struct ScoutReq {
    UInt32 pos = 0;
    MESSAGE(11140, pos)
};

struct ScoutRsp {
    ReportScoutInfo scoutInfo;
    MESSAGE(11141, scoutInfo)
};

/// Asks for the players whom the writing window offers as receivers.
struct MailRecentContactsReq {
    MESSAGE(11142)
};

struct MailRecentContactsRsp {
    std::vector<RecentContacts> infoList;
    MESSAGE(11143, infoList)
};

/// Asks for a report shared in chat. One of the next two messages answers, by its kind.
struct ReportShareInfoReq {
    Int64 roleId = 0;  // who shared it
    Int64 reportId = 0;
    MESSAGE(11144, roleId, reportId)
};

struct ReportShareFightInfoRsp {
    ReportFightInfo report;
    MESSAGE(11145, report)
};

struct ReportShareScoutInfoRsp {
    ReportScoutInfo report;
    MESSAGE(11146, report)
};

/// Takes the attachments of all mails.
struct GetAllAttachmentReq {
    MESSAGE(11147)
};

struct GetAllAttachmentRsp {
    MESSAGE(11148)
};

}  // namespace ovri
