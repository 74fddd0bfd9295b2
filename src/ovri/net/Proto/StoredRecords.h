#pragma once

// What the servers' database keeps. Whole structures travel here as texts, which only the servers read.

#include "engine/fields.h"
#include "ovri/net/Proto/CommonRecords.h"

namespace ovri {

/// The stored generals of a player.
struct DbPlayerGeneral {
    Int64 roleId = 0;
    String generalData;
    String drawData;
    FIELDS(roleId, generalData, drawData)
};

/// The stored prisoners of a player.
struct DbPlayerPrisoner {
    String prisonerData;
    String reformData;
    Int64 roleId = 0;
    FIELDS(prisonerData, reformData, roleId)
};

/// The stored training camp of a player.
struct DbPlayerHunter {
    Int64 roleId = 0;
    UInt16 lv = 0;
    Int64 exp = 0;
    UInt16 few = 0;
    UInt16 wave = 0;
    UInt32 time = 0;
    String jSkill;
    String jTalent;
    String jItems;
    FIELDS(roleId, lv, exp, few, wave, time, jSkill, jTalent, jItems)
};

/// A stored login.
struct DbPlayerOnline {
    Int64 roleId = 0;
    String ip;
    UInt32 loginTime = 0;
    DeviceInfo deviceInfo;
    FIELDS(roleId, ip, loginTime, deviceInfo)
};

/// A stored logout.
struct DbPlayerOffline {
    Int64 roleId = 0;
    UInt32 logoutTime = 0;
    FIELDS(roleId, logoutTime)
};

/// A stored activity.
struct DbActivityBase {
    UInt32 id = 0;
    Int16 status = 0;
    String jRank;
    String jDetail;
    UInt32 time1 = 0;
    UInt32 time2 = 0;
    UInt32 time3 = 0;
    Int32 param = 0;
    String jParam;
    UInt16 sId = 0;
    FIELDS(id, status, jRank, jDetail, time1, time2, time3, param, jParam, sId)
};

/// A stored spawn on the world map.
struct DbMapBrushData {
    UInt32 id = 0;
    Int16 type = 0;
    UInt32 mId = 0;
    UInt32 time = 0;
    FIELDS(id, type, mId, time)
};

/// A stored city.
struct DbCityWar {
    UInt32 id = 0;
    UInt16 status = 0;
    UInt32 time = 0;
    Int64 cId = 0;
    Int64 preCId = 0;
    UInt32 atkTime = 0;
    UInt32 hpCur = 0;
    UInt32 hpMax = 0;
    UInt32 hpSpeed = 0;
    UInt32 pTime = 0;
    UInt32 rcTime = 0;
    Int64 tie = 0;
    Int64 tong = 0;
    Int64 you = 0;
    Int64 baoShi = 0;
    Int64 gui = 0;
    String defTroop;
    String atkTroop;
    String gain;
    UInt32 gainTime = 0;
    Int16 pTNotify = 0;
    Int64 jsmz = 0;
    Int64 bx = 0;
    UInt32 robNum = 0;
    FIELDS(id, status, time, cId, preCId, atkTime, hpCur, hpMax, hpSpeed, pTime, rcTime, tie, tong, you, baoShi, gui,
           defTroop, atkTroop, gain, gainTime, pTNotify, jsmz, bx, robNum)
};

/// The stored names, resources, counters and times of a player.
struct DbPlayerBase {
    Int64 roleId = 0;
    String accountName;
    String jueSeMing;              // role name
    String qianMing;               // signature
    Int64 jingYan = 0;             // current experience
    Int64 jinBi = 0;               // gold
    Int64 tie = 0;                 // iron
    Int64 tong = 0;                // electric ore
    Int64 you = 0;                 // oil
    Int64 baoShi = 0;              // gems
    Int64 gui = 0;                 // silicon
    UInt32 fanRong = 0;            // current prosperity
    UInt32 shengWang = 0;          // current prestige experience
    UInt32 nengLiangTime = 0;      // energy timer
    UInt32 fanRongTime = 0;        // prosperity timer
    UInt32 chanChuTime = 0;        // output timer
    UInt16 shengWangLv = 0;        // prestige level
    UInt16 shouXunCount = 0;       // medal awards made
    UInt16 nengLiang = 0;          // current energy
    UInt16 nengLiangBuyCount = 0;  // energy purchases made
    Int32 touXiang = 0;            // avatar id
    UInt16 dengJi = 0;             // level
    UInt32 zuoBiao = 0;            // base position on the world map
    UInt32 dayZeroTime = 0;        // start of the current day
    UInt16 tongShuai = 0;          // command level
    UInt16 vipJianZaoDL = 0;       // building queues granted by VIP
    UInt16 vip = 0;                // VIP level
    UInt32 vipExp = 0;             // VIP experience
    Int64 junGong = 0;             // merit
    Int64 junGongNow = 0;          // current merit
    UInt16 junXian = 0;            // military rank
    UInt32 createTime = 0;         // creation time
    UInt32 guaJian = 0;            // pendant id
    Int16 xingBie = 0;             // sex
    UInt32 loginDays = 0;          // days logged in
    Int16 loginReward = 0;         // login reward state
    Int64 zhanDouLi = 0;           // power
    UInt16 shiQi = 0;              // morale
    UInt32 shiQiTime = 0;          // morale timer
    UInt32 channel = 0;
    UInt16 fanRongLv = 0;      // activated prosperity level
    UInt32 tieChanChu = 0;     // iron output per hour
    UInt32 tongChanChu = 0;    // electric ore output per hour
    UInt32 youChanChu = 0;     // oil output per hour
    UInt32 baoShiChanChu = 0;  // gem output per hour
    UInt32 guiChanChu = 0;     // silicon output per hour
    UInt32 chanChuSafe = 0;    // amount of each resource protected in the storehouse
    UInt16 daiBing = 0;        // units an army can lead
    UInt16 bingDL = 0;         // unit production queues
    UInt16 jianZaoDL = 0;      // building queues
    UInt16 zhiZaoDL = 0;       // manufacturing queues
    UInt16 yanJiuDL = 0;       // research queues
    String pushChannelId;      // push channel id of the device
    String os;                 // operating system of the device
    Int32 lastLoginTime = 0;
    Int32 lastLogoutTime = 0;
    UInt32 maoZi = 0;         // cap id
    UInt32 yanJing = 0;       // glasses id
    UInt32 touBianKuang = 0;  // avatar frame id
    FIELDS(roleId, accountName, jueSeMing, qianMing, jingYan, jinBi, tie, tong, you, baoShi, gui, fanRong, shengWang,
           nengLiangTime, fanRongTime, chanChuTime, shengWangLv, shouXunCount, nengLiang, nengLiangBuyCount, touXiang,
           dengJi, zuoBiao, dayZeroTime, tongShuai, vipJianZaoDL, vip, vipExp, junGong, junGongNow, junXian, createTime,
           guaJian, xingBie, loginDays, loginReward, zhanDouLi, shiQi, shiQiTime, channel, fanRongLv, tieChanChu,
           tongChanChu, youChanChu, baoShiChanChu, guiChanChu, chanChuSafe, daiBing, bingDL, jianZaoDL, zhiZaoDL,
           yanJiuDL, pushChannelId, os, lastLoginTime, lastLogoutTime, maoZi, yanJing, touBianKuang)
};

/// The stored bags of a player.
struct DbPlayerBag {
    Int64 roleId = 0;     // owner's role id
    UInt16 equipCap = 0;  // capacity of the equipment bag
    String baseBag;       // item bag, as text
    String equipBag;      // equipment bag, as text
    String partBag;       // weapon part bag, as text
    FIELDS(roleId, equipCap, baseBag, equipBag, partBag)
};

/// The stored buffs of a player.
struct DbPlayerBuff {
    Int64 roleId = 0;  // owner's role id
    String buffData;   // timed buffs, as text
    Int16 vipSaste = 0;
    FIELDS(roleId, buffData, vipSaste)
};

/// The stored buildings of a player.
struct DbPlayerBuild {
    Int64 roleId = 0;      // owner's role id
    Int16 autoStatus = 0;  // automatic building switched on or off
    UInt32 autoTime = 0;   // automatic building time
    String playerBuild;    // buildings, as text
    FIELDS(roleId, autoStatus, autoTime, playerBuild)
};

/// The stored campaign progress of a player.
struct DbPlayerChapter {
    Int64 roleId = 0;         // owner's role id
    String chapterData;       // chapter progress, as text
    String challengeData;     // challenges, as text
    String buyChallengeData;  // challenges bought, as text
    String djData;            // as text
    FIELDS(roleId, chapterData, challengeData, buyChallengeData, djData)
};

/// The stored legion membership of a player.
struct DbPlayerCorps {
    Int64 roleId = 0;          // owner's role id
    Int64 corpsId = 0;         // legion id
    Int16 corpsPost = 0;       // post in the legion
    String corpsApply;         // pending applications to legions, as text
    UInt32 donate = 0;         // donation points
    UInt32 donateTtl = 0;      // donation points in total
    String donateMap;          // donations, as text
    String techDonateMap;      // donations to legion technologies, as text
    UInt16 welfare = 0;        // welfare state
    String storeData;          // legion store purchases, as text
    UInt32 joinedTime = 0;     // time of joining the legion
    UInt32 donateWeekly = 0;   // donation points this week
    Int16 welDailyStatus = 0;  // daily welfare state
    UInt32 welColl1 = 0;       // welfare collection 1
    UInt32 welColl2 = 0;       // welfare collection 2
    UInt32 welColl3 = 0;       // welfare collection 3
    UInt32 welColl4 = 0;       // welfare collection 4
    UInt32 welColl5 = 0;       // welfare collection 5
    UInt16 welAct1 = 0;        // welfare activity 1
    UInt16 welAct2 = 0;        // welfare activity 2
    UInt16 welAct3 = 0;        // welfare activity 3
    UInt16 welAct4 = 0;        // welfare activity 4
    Int16 dailyCopyTimes = 0;  // legion copy attempts today
    String dailyCopyRewards;   // legion copy rewards today, as text
    Int32 honor = 0;           // honour
    UInt32 teamHelpNum = 0;    // legion help count
    FIELDS(roleId, corpsId, corpsPost, corpsApply, donate, donateTtl, donateMap, techDonateMap, welfare, storeData,
           joinedTime, donateWeekly, welDailyStatus, welColl1, welColl2, welColl3, welColl4, welColl5, welAct1, welAct2,
           welAct3, welAct4, dailyCopyTimes, dailyCopyRewards, honor, teamHelpNum)
};

/// The stored friends of a player.
struct DbPlayerFriend {
    Int64 roleId = 0;          // owner's role id
    UInt16 wishRewardNum = 0;  // blessing rewards taken
    UInt32 refreshTime = 0;
    String friendList;   // friends, as text
    String wishList;     // blessings, as text
    String collectList;  // favourite map positions, as text
    FIELDS(roleId, wishRewardNum, refreshTime, friendList, wishList, collectList)
};

/// The stored production of a player.
struct DbPlayerProducer {
    Int64 roleId = 0;    // owner's role id
    String produceData;  // production queues, as text
    String activeData;   // activation state, as text
    FIELDS(roleId, produceData, activeData)
};

/// The stored tutorial, options and rewards of a player.
struct DbPlayerPublic {
    Int64 roleId = 0;            // owner's role id
    Int32 guideId = 0;           // tutorial guide id
    Int32 guideIndex = 0;        // step within the guide
    String systemOption;         // option switches, as text
    String sevenReward;          // seven-day rewards, as text
    Int16 tresWpDrawStatus = 0;  // treasure weapon draw state
    Int32 tresWpLvStatus = 0;    // treasure weapon level state
    UInt32 todayOnLineTime = 0;  // time online today
    String onlineRewardData;     // online rewards, as text
    Int16 nextDayReward = 0;     // next-day reward state
    Int16 junXianReward = 0;     // military rank reward state
    Int16 guideReward = 0;       // tutorial reward state
    Int16 guideFinish = 0;       // tutorial finished
    Int16 joinCorpsReward = 0;   // join-legion reward state
    String jFugee;               // refugees, as text
    Int16 firstRchgS = 0;        // first recharge state
    UInt32 firstRchgV = 0;       // first recharge value
    Int16 pmtpFlag = 0;          // growth plan bought
    String jPmtpData;            // growth plan rewards, as text
    Int64 operateId = 0;
    Int16 outSea = 0;           // out-to-sea state
    UInt32 fugeeTime = 0;       // refugee time
    String guideMap;            // guide states, as text
    String actData;             // activities, as text
    Int16 antiCheatReward = 0;  // reward state of the anti-bot quiz
    UInt16 aidId = 0;
    UInt16 aidNum = 0;
    UInt32 wuZiBeginTime = 0;  // start time of the supply gift
    UInt32 wuZiTime = 0;       // supply gift time
    String buyHeadId;          // avatars bought, as text
    String stageReward;        // stage rewards, as text
    String wbData;             // world boss state, as text
    String offlineData;        // offline statistics, as text
    FIELDS(roleId, guideId, guideIndex, systemOption, sevenReward, tresWpDrawStatus, tresWpLvStatus, todayOnLineTime,
           onlineRewardData, nextDayReward, junXianReward, guideReward, guideFinish, joinCorpsReward, jFugee,
           firstRchgS, firstRchgV, pmtpFlag, jPmtpData, operateId, outSea, fugeeTime, guideMap, actData,
           antiCheatReward, aidId, aidNum, wuZiBeginTime, wuZiTime, buyHeadId, stageReward, wbData, offlineData)
};

/// The stored research of a player.
struct DbPlayerResearch {
    Int64 roleId = 0;        // owner's role id
    String skillData;        // technologies, as text
    String agentData;        // laboratory agents, as text
    String stData;           // scientists, as text
    String itemData;         // manufacturing queue, as text
    Int16 agentSendNum = 0;  // agents sent
    FIELDS(roleId, skillData, agentData, stData, itemData, agentSendNum)
};

/// The stored carriers of a player.
struct DbPlayerShip {
    Int64 roleId = 0;  // owner's role id
    String shipData;   // aircraft carriers, as text
    FIELDS(roleId, shipData)
};

/// The stored skills of a player.
struct DbPlayerSkill {
    Int64 roleId = 0;      // owner's role id
    String skillData;      // commander skills, as text
    String cdData;         // skill cool-downs, as text
    String chipSkillData;  // chip skills, as text
    String chipAuraData;   // chip auras, as text
    FIELDS(roleId, skillData, cdData, chipSkillData, chipAuraData)
};

/// The stored tasks of a player.
struct DbPlayerTask {
    Int64 roleId = 0;        // owner's role id
    String taskData;         // open tasks, as text
    String taskCompleted;    // completed tasks, as text
    String extData;          // extra task data, as text
    String dailyTask;        // daily activity tasks, as text
    String dailyTaskReward;  // daily activity rewards, as text
    UInt32 militaryTaskId = 0;
    UInt16 militaryTaskActive = 0;  // military task activity points
    UInt32 militaryTaskVal = 0;     // military task progress
    UInt16 militaryTaskCount = 0;   // military tasks done
    UInt32 jungongRewardVal = 0;    // merit reward value
    Int32 militaryTaskTime = 0;
    FIELDS(roleId, taskData, taskCompleted, extData, dailyTask, dailyTaskReward, militaryTaskId, militaryTaskActive,
           militaryTaskVal, militaryTaskCount, jungongRewardVal, militaryTaskTime)
};

/// The stored units of a player.
struct DbPlayerWeapon {
    Int64 roleId = 0;      // owner's role id
    String weaponData;     // units held, as text
    String injuredData;    // injured units, as text
    String defenceData;    // base defence, as text
    String formationData;  // formation presets, as text
    String taskData;       // troop tasks, as text
    String assistData;     // assisting troops, as text
    FIELDS(roleId, weaponData, injuredData, defenceData, formationData, taskData, assistData)
};

/// The stored arena state of a player.
struct DbPlayerArena {
    Int64 roleId = 0;       // owner's role id
    Int32 rank = 0;         // arena rank
    Int32 lastRank = 0;     // previous rank
    Int32 score = 0;        // arena score
    Int16 todayCombat = 0;  // challenges made today
    Int16 buyCombat = 0;    // challenges bought
    Int32 curStreak = 0;    // current winning streak
    Int32 hisStreak = 0;    // longest winning streak
    Int64 commanderId = 0;  // commander id of the arena formation
    String unitList;        // units of the arena formation, as text
    Int32 lastCombat = 0;   // time of the last challenge
    Int16 rankReward = 0;   // rank reward taken
    String generals;        // generals of the arena formation, as text
    Int64 power = 0;        // power of the arena formation
    Int16 shipIdx = 0;      // carrier of the arena formation
    String shipAttrs;       // carrier attributes, as text
    String haloIdList;      // auras, as text
    String kzMap;           // as text
    FIELDS(roleId, rank, lastRank, score, todayCombat, buyCombat, curStreak, hisStreak, commanderId, unitList,
           lastCombat, rankReward, generals, power, shipIdx, shipAttrs, haloIdList, kzMap)
};

/// A stored mail.
struct DbPlayerMail {
    Int64 mailId = 0;
    Int64 roleId = 0;  // owner's role id
    Int16 type = 0;    // kind of mail
    Int16 sort = 0;    // mail category
    UInt32 sendTime = 0;
    String sender;    // sender's name
    String receiver;  // receiver's name
    String title;
    String content;         // text
    String rewardList;      // attached rewards, as text
    Int16 rewardState = 0;  // state of the attached rewards
    Int16 state = 0;        // read state
    Int64 oppositeId = 0;   // role id of the other party
    FIELDS(mailId, roleId, type, sort, sendTime, sender, receiver, title, content, rewardList, rewardState, state,
           oppositeId)
};

/// A stored battle report.
struct DbPlayerReportFight {
    Int64 id = 0;         // report id
    Int64 roleId = 0;     // owner's role id
    Int64 atkId = 0;      // attacker's role id
    String atkName;       // attacker's name
    Int32 atkAvatar = 0;  // attacker's avatar id
    Int32 atkLv = 0;      // attacker's level
    String atkJTName;     // attacker's legion name
    Int32 atkLoc = 0;     // attacker's position
    String atkLostList;   // attacker's losses, as text
    Int64 defId = 0;      // defender's role id
    String defName;       // defender's name
    Int32 defAvatar = 0;  // defender's avatar id
    Int32 defLoc = 0;     // defender's position
    String defJTName;     // defender's legion name
    Int32 defLv = 0;      // defender's level
    String defLostList;   // defender's losses, as text
    Int32 result = 0;     // result of the fight
    Int64 baoshi = 0;     // gems taken
    Int64 tie = 0;        // iron taken
    Int64 you = 0;        // oil taken
    Int64 tong = 0;       // electric ore taken
    Int64 gui = 0;        // silicon taken
    String itemList;      // items gained, as text
    Int16 isRead = 0;
    Int16 favorite = 0;         // marked as favourite
    UInt32 createTime = 0;      // creation time
    Int64 battleId = 0;         // id of the fight record for the replay
    UInt16 xianshou = 0;        // side that struck first
    UInt32 atkCommanderId = 0;  // attacker's commander id
    String atkUnitList;         // attacker's units, as text
    Int64 atkPower = 0;         // attacker's power
    UInt32 defCommanderId = 0;  // defender's commander id
    String defUnitList;         // defender's units, as text
    Int64 defPower = 0;         // defender's power
    UInt16 type = 0;            // kind of report
    String battleFieldName;     // name of the place of the fight
    Int32 battleFieldLv = 0;    // level of the place of the fight
    Int32 atkJungong = 0;       // merit gained by the attacker
    Int32 defJungong = 0;       // merit gained by the defender
    String atkGenerals;         // attacker's generals, as text
    String defGenerals;         // defender's generals, as text
    String atkPrisoners;        // attacker's side of the prisoners of war, as text
    String defPrisoners;        // defender's side of the prisoners of war, as text
    UInt16 atkVip = 0;          // attacker's VIP level
    UInt16 defVip = 0;          // defender's VIP level
    Int32 atkShipId = 0;        // attacker's carrier id
    Int32 defShipId = 0;        // defender's carrier id
    UInt16 atkShipLv = 0;       // attacker's carrier level
    UInt16 defShipLv = 0;       // defender's carrier level
    Int64 zhansun = 0;          // combat losses
    Int32 atkHonor = 0;         // honour of the attacker
    Int32 defHonor = 0;         // honour of the defender
    Int32 atkCurFanrong = 0;    // attacker's prosperity
    Int32 atkAddFanrong = 0;    // change of the attacker's prosperity
    Int32 atkFanrongMax = 0;    // attacker's prosperity cap
    Int32 defCurFanrong = 0;    // defender's prosperity
    Int32 defAddFanrong = 0;    // change of the defender's prosperity
    Int32 defFanrongMax = 0;    // defender's prosperity cap
    FIELDS(id, roleId, atkId, atkName, atkAvatar, atkLv, atkJTName, atkLoc, atkLostList, defId, defName, defAvatar,
           defLoc, defJTName, defLv, defLostList, result, baoshi, tie, you, tong, gui, itemList, isRead, favorite,
           createTime, battleId, xianshou, atkCommanderId, atkUnitList, atkPower, defCommanderId, defUnitList, defPower,
           type, battleFieldName, battleFieldLv, atkJungong, defJungong, atkGenerals, defGenerals, atkPrisoners,
           defPrisoners, atkVip, defVip, atkShipId, defShipId, atkShipLv, defShipLv, zhansun, atkHonor, defHonor,
           atkCurFanrong, atkAddFanrong, atkFanrongMax, defCurFanrong, defAddFanrong, defFanrongMax)
};

/// A stored scout report.
struct DbPlayerReportScout {
    Int64 id = 0;           // report id
    Int64 roleId = 0;       // owner's role id
    Int16 type = 0;         // kind of target
    String name;            // target's name
    Int32 lv = 0;           // target's level
    Int32 frMax = 0;        // target's prosperity cap
    Int32 frCur = 0;        // target's prosperity
    Int32 pos = 0;          // target's position
    Int64 baoshi = 0;       // gems seen
    Int64 tie = 0;          // iron seen
    Int64 you = 0;          // oil seen
    Int64 tong = 0;         // electric ore seen
    Int64 gui = 0;          // silicon seen
    Int64 commanderId = 0;  // target's commander id
    String unitList;        // target's units, as text
    Int32 avatar = 0;       // target's avatar id
    Int16 isRead = 0;
    Int16 favorite = 0;     // marked as favourite
    UInt32 createTime = 0;  // creation time
    Int64 power = 0;        // target's power
    String generals;        // target's generals, as text
    UInt32 mId = 0;         // map object id
    Int64 zjValue = 0;      // garrison value
    String zjInfo;          // garrison players, as text
    String jtName;          // target's legion name
    Int32 shipId = 0;       // target's carrier id
    Int32 shipLv = 0;       // target's carrier level
    FIELDS(id, roleId, type, name, lv, frMax, frCur, pos, baoshi, tie, you, tong, gui, commanderId, unitList, avatar,
           isRead, favorite, createTime, power, generals, mId, zjValue, zjInfo, jtName, shipId, shipLv)
};

/// A stored arena report.
struct DbPlayerArenaReport {
    Int64 id = 0;                // report id
    Int64 roleId = 0;            // owner's role id
    Int64 atkerId = 0;           // challenger's role id
    String atkerName;            // challenger's name
    Int32 atkerHeadId = 0;       // challenger's avatar id
    Int16 atkerLv = 0;           // challenger's level
    String atkerJTName;          // challenger's legion name
    Int64 atkerCommanderId = 0;  // challenger's commander id
    String atkerLoseList;        // challenger's losses, as text
    Int64 defId = 0;             // defender's role id
    String defName;              // defender's name
    Int32 defHeadId = 0;         // defender's avatar id
    Int16 defLv = 0;             // defender's level
    String defJTName;            // defender's legion name
    Int64 defCommanderId = 0;    // defender's commander id
    String defLoseList;          // defender's losses, as text
    Int16 result = 0;            // 1 when the challenger won
    String itemList;             // items won, as text
    UInt32 challengeTime = 0;
    Int16 firstShot = 0;   // first-strike marker
    Int64 battleId = 0;    // id of the fight record for the replay
    Int64 powerTtl = 0;    // total power of the fight
    Int16 status = 0;      // state of the report
    String atkerUnitList;  // challenger's units, as text
    String defUnitList;    // defender's units, as text
    String atkGenerals;    // challenger's generals, as text
    String defGenerals;    // defender's generals, as text
    UInt16 atkVip = 0;     // challenger's VIP level
    UInt16 defVip = 0;     // defender's VIP level
    FIELDS(id, roleId, atkerId, atkerName, atkerHeadId, atkerLv, atkerJTName, atkerCommanderId, atkerLoseList, defId,
           defName, defHeadId, defLv, defJTName, defCommanderId, defLoseList, result, itemList, challengeTime,
           firstShot, battleId, powerTtl, status, atkerUnitList, defUnitList, atkGenerals, defGenerals, atkVip, defVip)
};

/// All stored records of a player.
struct AccountDbInfo {
    DbPlayerBag playerBag;
    DbPlayerBase playerBase;
    DbPlayerBuff playerBuff;
    DbPlayerBuild playerBuild;
    DbPlayerChapter playerChapter;
    DbPlayerCorps playerCorps;
    DbPlayerFriend playerFriend;
    DbPlayerProducer playerProducer;
    DbPlayerPublic playerPublic;
    DbPlayerResearch playerResearch;
    DbPlayerShip playerShip;
    DbPlayerSkill playerSkill;
    DbPlayerTask playerTask;
    DbPlayerWeapon playerWeapon;
    Int64 roleId = 0;
    std::vector<DbPlayerMail> playerMail;
    std::vector<DbPlayerReportFight> playerReportFight;
    std::vector<DbPlayerReportScout> playerReportScout;
    DbPlayerArena playerArena;
    std::vector<DbPlayerArenaReport> playerArenaReport;
    DbPlayerGeneral playerGeneral;
    DbPlayerPrisoner playerPrisoner;
    DbPlayerHunter playerHunter;
    FIELDS(playerBag, playerBase, playerBuff, playerBuild, playerChapter, playerCorps, playerFriend, playerProducer,
           playerPublic, playerResearch, playerShip, playerSkill, playerTask, playerWeapon, roleId, playerMail,
           playerReportFight, playerReportScout, playerArena, playerArenaReport, playerGeneral, playerPrisoner,
           playerHunter)
};

/// The stored records of a player without the base record, and what was deleted since the last save.
struct PlayerDbInfo {
    DbPlayerBag playerBag;
    DbPlayerBuff playerBuff;
    DbPlayerBuild playerBuild;
    DbPlayerChapter playerChapter;
    DbPlayerCorps playerCorps;
    DbPlayerFriend playerFriend;
    DbPlayerProducer playerProducer;
    DbPlayerPublic playerPublic;
    DbPlayerResearch playerResearch;
    DbPlayerShip playerShip;
    DbPlayerSkill playerSkill;
    DbPlayerTask playerTask;
    DbPlayerWeapon playerWeapon;
    Int64 roleId = 0;
    std::vector<DbPlayerMail> playerMail;
    std::vector<DbPlayerReportFight> playerReportFight;
    std::vector<DbPlayerReportScout> playerReportScout;
    DbPlayerArena playerArena;
    std::vector<DbPlayerArenaReport> playerArenaReport;
    DbPlayerGeneral playerGeneral;
    DbPlayerPrisoner playerPrisoner;
    DbPlayerHunter playerHunter;
    std::vector<Int64> playerMailDeletedList;
    std::vector<Int64> playerFightRepDeletedList;
    std::vector<Int64> playerScoutRepDeletedList;
    std::vector<Int64> playerArenaReportDeletedList;
    FIELDS(playerBag, playerBuff, playerBuild, playerChapter, playerCorps, playerFriend, playerProducer, playerPublic,
           playerResearch, playerShip, playerSkill, playerTask, playerWeapon, roleId, playerMail, playerReportFight,
           playerReportScout, playerArena, playerArenaReport, playerGeneral, playerPrisoner, playerHunter,
           playerMailDeletedList, playerFightRepDeletedList, playerScoutRepDeletedList, playerArenaReportDeletedList)
};

/// A stored legion.
struct DbCorpsBase {
    Int64 corpsId = 0;         // legion id
    String name;               // legion name
    Int16 joinType = 0;        // how players join
    String announceInner;      // announcement to the members
    String announceOuter;      // announcement to other players
    Int32 lv = 0;              // legion level
    UInt32 createTime = 0;     // creation time
    Int64 chiefId = 0;         // leader's role id
    String viceChiefIdList;    // vice leaders, as text
    String memberIdList;       // members, as text
    String applyJoinList;      // applications to join, as text
    Int64 powerLimit = 0;      // power required to join
    UInt16 lvLimit = 0;        // level required to join
    Int32 rank = 0;            // legion rank
    Int16 status = 0;          // state of the legion
    Int32 donateCur = 0;       // current donations
    Int32 donateTtl = 0;       // donations in total
    Int32 techBuildingLv = 0;  // level of the technology building
    String techData;           // technologies, as text
    String storeData;          // legion store, as text
    Int32 welfareBuildingLv = 0;
    UInt32 welLiveness = 0;  // welfare activity points
    Int64 welColl1 = 0;      // welfare collection 1
    Int64 welColl2 = 0;      // welfare collection 2
    Int64 welColl3 = 0;      // welfare collection 3
    Int64 welColl4 = 0;      // welfare collection 4
    Int64 welColl5 = 0;      // welfare collection 5
    UInt16 welAct1 = 0;      // welfare activity 1
    UInt16 welAct2 = 0;      // welfare activity 2
    UInt16 welAct3 = 0;      // welfare activity 3
    UInt16 welAct4 = 0;      // welfare activity 4
    String copyDailyPassed;  // legion copies passed today, as text
    String copyPassed;       // legion copies passed, as text
    UInt32 lvTime = 0;
    String emblemData;  // emblems, as text
    Int16 migrate = 0;
    String cityReports;    // city war reports, as text
    String warRewardData;  // war rewards to allot, as text
    Int16 nationMail = 0;
    String cityHold;          // cities held, as text
    Int32 honorRank = 0;      // honour rank
    Int32 honor = 0;          // honour
    Int32 honorDailyAdd = 0;  // honour gained today
    Int64 honorDailySub = 0;  // honour lost today
    Int32 honorhist = 0;
    Int32 honorLastWeek = 0;  // honour of the last week
    String yfActData;         // as text
    UInt32 copyPassTime = 0;  // time the legion copy was passed
    Int32 honorRankLast = 0;  // previous honour rank
    FIELDS(corpsId, name, joinType, announceInner, announceOuter, lv, createTime, chiefId, viceChiefIdList,
           memberIdList, applyJoinList, powerLimit, lvLimit, rank, status, donateCur, donateTtl, techBuildingLv,
           techData, storeData, welfareBuildingLv, welLiveness, welColl1, welColl2, welColl3, welColl4, welColl5,
           welAct1, welAct2, welAct3, welAct4, copyDailyPassed, copyPassed, lvTime, emblemData, migrate, cityReports,
           warRewardData, nationMail, cityHold, honorRank, honor, honorDailyAdd, honorDailySub, honorhist,
           honorLastWeek, yfActData, copyPassTime, honorRankLast)
};

/// A stored pirate base.
struct DbPirateData {
    UInt32 id = 0;  // pirate base id
    UInt32 pirateId = 0;
    Int16 status = 0;  // state of the pirate base
    UInt32 breakTime = 0;
    Int64 hpMax = 0;    // hit points cap
    Int64 hpCur = 0;    // current hit points
    Int64 hpSpeed = 0;  // recovery speed of hit points
    UInt32 hpTime = 0;  // hit point timer
    UInt32 attackTime = 0;
    Int64 defGroupId = 0;  // defending group id
    Int64 atkGroupId = 0;  // attacking group id
    String hpRank;         // damage ranking, as text
    String defTroopList;   // defending troops, as text
    String atkTroopList;   // attacking troops, as text
    FIELDS(id, pirateId, status, breakTime, hpMax, hpCur, hpSpeed, hpTime, attackTime, defGroupId, atkGroupId, hpRank,
           defTroopList, atkTroopList)
};

/// A stored ranking.
struct DbRankBase {
    UInt32 rankType = 0;  // kind of ranking
    UInt32 rankTime = 0;  // time of the ranking
    String topInfo;       // ranked entries, as text
    FIELDS(rankType, rankTime, topInfo)
};

/// A stored record that belongs to no player.
struct DbPublicBase {
    Int32 id = 0;  // record id
    String data;   // content, as text
    FIELDS(id, data)
};

}  // namespace ovri
