/*
 * Defines plain records whose FIELDS lists name the members that travel, in their order of travel.
 * PlayerBaseData, AttrDb and PlayerAttr overlap: the same attribute can stand in several of them
 * at different widths, so values must be copied member by member and fit the narrower type.
 * PlayerAttr also differs from PlayerData in its members, their order and some widths, so the two
 * cannot be read from each other's data. A new member has to be added to the FIELDS list too, and
 * both ends must agree on its place.
 */
#pragma once

// Records that only the servers use, and no message carries.

#include "engine/fields.h"

namespace ovri {

/// The outline of a role.
struct PlayerBaseData {
    String jueSeMing;     // role name
    // Holds ids up to 65535, while PlayerAttr keeps the same attribute in an Int32; a larger id
    // would not survive the copy into this outline.
    UInt16 touXiang = 0;  // avatar id
    // Dividing by 1000 gives x and the remainder gives y: 123045 is x 123, y 45. This works only
    // while y stays below 1000. The type is signed here and unsigned in PlayerAttr.
    Int32 zuoBiao = 0;    // base position (x * 1000 + y)
    UInt16 dengJi = 0;    // level
    Int64 jingYan = 0;    // current experience
    UInt16 fanRong = 0;   // current prosperity
    String accountName;
    Int64 roleId = 0;
    FIELDS(jueSeMing, touXiang, zuoBiao, dengJi, jingYan, fanRong, accountName, roleId)
};

/// The attributes of a role that are stored.
struct AttrDb {
    Int64 jingYan = 0;        // current experience
    Int64 jinBi = 0;          // gold
    Int64 tie = 0;            // iron
    Int64 tong = 0;           // copper
    Int64 you = 0;            // oil
    Int64 baoShi = 0;         // gems
    Int64 gui = 0;            // silicon
    // Wider than the UInt16 of PlayerAttr and PlayerBaseData. A value above 65535 would wrap when
    // copied there: 70000 would become 4464.
    Int64 fanRong = 0;        // current prosperity
    // PlayerAttr has only a UInt32 for this value, so a copy in that direction must stay within 0
    // to 4294967295.
    Int64 shengWang = 0;      // current prestige experience
    // An absolute time, not a countdown: with 10000 stored, the next point is due at 11800.
    // PlayerAttr holds the same time in an Int32, which ends at 2147483647.
    Int64 nengLiangTime = 0;  // server time in seconds of the last energy recovery (the next comes 1800 seconds later)
    Int16 shengWangLv = 0;    // prestige level
    Int16 shouXunCount = 0;   // decoration purchases
    // Signed, so it ends at 32767, while nengLiang in PlayerAttr is a UInt16 and reaches 65535.
    Int16 nengLiang = 0;      // current energy
    Int16 nengLiangBuyCount = 0;  // energy purchases
    Int16 jingYanLv = 0;
    FIELDS(jingYan, jinBi, tie, tong, you, baoShi, gui, fanRong, shengWang, nengLiangTime, shengWangLv, shouXunCount,
           nengLiang, nengLiangBuyCount, jingYanLv)
};

/// The attributes of a role that are computed: none travels.
struct AttrCalc {
    // The empty list still gives the type a FIELDS declaration like the other records, but
    // contributes no values.
    FIELDS()
};

/// A text under a 64-bit key.
struct Int64String {
    // Nothing in the record makes keys unique; a holder of several entries has to settle
    // duplicates itself.
    Int64 key = 0;
    String value;
    FIELDS(key, value)
};

/// The outline of a member.
struct CorpsMemberBrief {
    Int64 roleId = 0;
    String name;
    // Signed, unlike the UInt16 `lv` of RoleRankInfo; the two agree for levels from 0 to 32767.
    Int16 lv = 0;
    Int64 power = 0;
    Int32 gongXian = 0;  // contribution
    FIELDS(roleId, name, lv, power, gongXian)
};

/// A row of a ranking of roles.
struct RoleRankInfo {
    UInt16 rank = 0;
    Int64 roleId = 0;
    String name;
    UInt16 lv = 0;
    Int64 power = 0;
    Int64 extValue = 0;
    FIELDS(rank, roleId, name, lv, power, extValue)
};

/// The address of a server.
struct NodeInfo {
    String nodeName;
    String nodeIp;  // node address, as text
    // Port numbers reach 65535, beyond the range of an Int16. The default 0 names no port that can
    // be connected to, so it has to be set before use.
    Int32 nodePort = 0;
    FIELDS(nodeName, nodeIp, nodePort)
};

/// All attributes of a role as the servers keep them. Not the same on the wire as PlayerData.
struct PlayerAttr {
    String jueSeMing;
    Int32 touXiang = 0;
    String qianMing;
    String junTuan;
    UInt32 zuoBiao = 0;
    UInt16 nengLiang = 0;
    UInt16 nengLiangMax = 0;
    UInt16 dengJi = 0;
    UInt16 dengJiMax = 0;
    Int64 jingYan = 0;
    Int64 jingYanMax = 0;
    Int32 jingYanRate = 0;
    UInt16 shengWangLv = 0;
    UInt32 shengWang = 0;
    UInt16 fanRong = 0;
    UInt16 fanRongMax = 0;
    UInt16 fanRongLv = 0;
    UInt16 daiBing = 0;
    Int32 daiBingRate = 0;
    Int32 daiBingReduc = 0;
    Int64 zhanDouLi = 0;
    UInt16 junXian = 0;
    Int64 junGong = 0;
    Int64 tie = 0;
    Int64 tieMax = 0;
    Int64 tong = 0;
    Int64 tongMax = 0;
    Int64 you = 0;
    Int64 youMax = 0;
    Int64 baoShi = 0;
    Int64 baoShiMax = 0;
    Int64 gui = 0;
    Int64 guiMax = 0;
    Int64 chanChuSafe = 0;
    Int32 jianZaoRate = 0;
    Int32 keJiRate = 0;
    Int32 xingJunRate = 0;
    Int32 shengChanRate = 0;
    UInt16 jianZaoDL = 0;
    UInt16 xingJunDL = 0;
    UInt16 shengChanDL = 0;
    UInt16 keJiDL = 0;
    Int32 tieCJRate = 0;
    Int32 tongCJRate = 0;
    Int32 youCJRate = 0;
    Int32 baoShiCJRate = 0;
    Int32 guiCJRate = 0;
    Int64 caiJiRate = 0;
    Int32 tieCCRate = 0;
    Int32 tongCCRate = 0;
    Int32 youCCRate = 0;
    Int32 baoShiCCRate = 0;
    Int32 guiCCRate = 0;
    Int32 chanChuRate = 0;
    Int32 cangKuRate = 0;
    Int32 jingYanGKRate = 0;
    Int32 xianShouZhi = 0;
    Int32 zaiZhong = 0;
    Int32 zaiZhongRate = 0;
    Int32 mingZhong = 0;
    Int32 mingZhongRate = 0;
    Int32 shanBi = 0;
    Int32 shanBiRate = 0;
    Int32 baoJi = 0;
    Int32 baoJiRate = 0;
    Int32 kangBao = 0;
    Int32 kangBaoRate = 0;
    Int32 gongJi = 0;
    Int32 xueLiang = 0;
    Int32 ciChuan = 0;
    Int32 fangYu = 0;
    Int32 baoLie = 0;
    Int32 jianRen = 0;
    Int32 tanKeXLRate = 0;
    Int32 tanKeGJRate = 0;
    Int32 shiBingXLRate = 0;
    Int32 shiBingGJRate = 0;
    Int32 daoDanCheXLRate = 0;
    // An Int16, unlike the neighbouring rates and the Int32 of the same name in PlayerData. In
    // units of 1/10000 its largest value, 32767, is a bonus of 327.67 %. Changing the width here
    // changes the record's layout for whoever reads it.
    Int16 daoDanCheGJRate = 0;
    Int32 zhiShengJiXLRate = 0;
    Int32 zhiShengJiGJRate = 0;
    Int32 tanKeSHRate = 0;
    Int32 shiBingSHRate = 0;
    Int32 daoDanCheSHRate = 0;
    Int32 zhiShengJiSHRate = 0;
    Int32 tanKeSHReduc = 0;
    Int32 shiBingSHReduc = 0;
    Int32 daoDanCheSHReduc = 0;
    Int32 zhiShengJiSHReduc = 0;
    Int32 nengLiangTime = 0;
    Int32 nengLiangBuyCount = 0;
    Int64 jinBi = 0;
    Int32 shouXunCount = 0;
    Int32 fanRongTime = 0;
    UInt32 tieChanChu = 0;
    UInt32 tongChanChu = 0;
    UInt32 youChanChu = 0;
    UInt32 baoShiChanChu = 0;
    UInt32 guiChanChu = 0;
    UInt32 chanChuTime = 0;
    Int32 dayZeroTime = 0;
    UInt16 tongShuai = 0;
    UInt16 vipJianZaoDL = 0;
    UInt16 vip = 0;
    Int64 junGongNow = 0;
    Int32 gaiZhuangRate = 0;
    Int32 sibingXFLRate = 0;
    UInt32 createTime = 0;
    UInt16 xingBie = 0;
    Int64 junTuanId = 0;
    Int32 tanKeCiChuan = 0;
    Int32 tanKeFangYu = 0;
    Int32 tanKeBaoLie = 0;
    Int32 tanKeJianRen = 0;
    Int32 shiBingCiChuan = 0;
    Int32 shiBingFangYu = 0;
    Int32 shiBingBaoLie = 0;
    Int32 shiBingJianRen = 0;
    Int32 zhiShengJiCiChuan = 0;
    Int32 zhiShengJiFangYu = 0;
    Int32 zhiShengJiBaoLie = 0;
    Int32 zhiShengJiJianRen = 0;
    Int32 daoDanCheCiChuan = 0;
    Int32 daoDanCheFangYu = 0;  // travels twice, and the second value counts
    Int32 daoDanCheBaoLie = 0;
    Int32 daoDanCheJianRen = 0;
    UInt16 junTuanPos = 0;
    UInt32 vipExp = 0;
    UInt32 guaJian = 0;
    UInt32 chuLiangRate = 0;
    Int32 ddtXianShouZhi = 0;
    UInt32 loginDays = 0;
    UInt16 loginReward = 0;
    Int32 shangHaiRate = 0;
    Int32 shangHaiRedue = 0;
    UInt16 shiQi = 0;
    // From here the order departs from PlayerData, where `pushChannelId` directly follows `shiQi`.
    // Four members stand between them in this record.
    UInt32 shiQiTime = 0;  // morale timer
    UInt32 channel = 0;
    // PlayerData has this as an Int32 and places it after `fangGuaTime`; here it is unsigned and
    // comes before `pushChannelId`. Copy it by name, never by position.
    UInt32 yuanJunSuDu = 0;
    Int32 haiDaoAtkRate = 0;  // bonus against pirates
    String pushChannelId;
    // PlayerData has no such member: there `huiZhang` comes straight after `pushChannelId`.
    String os;  // operating system of the device
    Int32 huiZhang = 0;
    Int32 bianKuang = 0;
    Int32 teamHonor = 0;
    Int32 fangGuaTime = 0;
    UInt32 maoZi = 0;
    UInt32 yanJing = 0;
    UInt32 touBianKuang = 0;
    // The plain values are added before the Rate and the JF values after it, following the formula
    // at PlayerData. With a base attack of 100, `tanKeGJ` 20, `tanKeGJRate` 2500 and `tanKeGJJF`
    // 10, a tank has (100 + 20) x 1.25 + 10 = 160.
    Int32 tanKeXL = 0;
    Int32 tanKeGJ = 0;
    Int32 shiBingXL = 0;
    Int32 shiBingGJ = 0;
    Int32 daoDanCheXL = 0;
    Int32 daoDanCheGJ = 0;
    Int32 zhiShengJiXL = 0;
    Int32 zhiShengJiGJ = 0;
    // The three fleet members are absent from PlayerData, and they separate the plain values from
    // the JF values both in the declarations and in the list below.
    Int32 jianDuiGJ = 0;  // fleet attack
    Int32 jianDuiMZ = 0;  // fleet hit
    Int32 jianDuiBJ = 0;  // fleet critical hit
    Int32 tanKeXLJF = 0;
    Int32 tanKeGJJF = 0;
    Int32 shiBingXLJF = 0;
    Int32 shiBingGJJF = 0;
    Int32 daoDanCheXLJF = 0;
    Int32 daoDanCheGJJF = 0;
    Int32 zhiShengJiXLJF = 0;
    Int32 zhiShengJiGJJF = 0;
    // `daoDanCheFangYu` is declared once but named twice in a row, so reading overwrites the first
    // value with the second. Removing one of the two would shift everything from `daoDanCheBaoLie`
    // onwards against data laid out with both. For the same reason, inserting or reordering names
    // here has to be done together with every reader and writer of the record.
    FIELDS(jueSeMing, touXiang, qianMing, junTuan, zuoBiao, nengLiang, nengLiangMax, dengJi, dengJiMax, jingYan,
           jingYanMax, jingYanRate, shengWangLv, shengWang, fanRong, fanRongMax, fanRongLv, daiBing, daiBingRate,
           daiBingReduc, zhanDouLi, junXian, junGong, tie, tieMax, tong, tongMax, you, youMax, baoShi, baoShiMax, gui,
           guiMax, chanChuSafe, jianZaoRate, keJiRate, xingJunRate, shengChanRate, jianZaoDL, xingJunDL, shengChanDL,
           keJiDL, tieCJRate, tongCJRate, youCJRate, baoShiCJRate, guiCJRate, caiJiRate, tieCCRate, tongCCRate,
           youCCRate, baoShiCCRate, guiCCRate, chanChuRate, cangKuRate, jingYanGKRate, xianShouZhi, zaiZhong,
           zaiZhongRate, mingZhong, mingZhongRate, shanBi, shanBiRate, baoJi, baoJiRate, kangBao, kangBaoRate, gongJi,
           xueLiang, ciChuan, fangYu, baoLie, jianRen, tanKeXLRate, tanKeGJRate, shiBingXLRate, shiBingGJRate,
           daoDanCheXLRate, daoDanCheGJRate, zhiShengJiXLRate, zhiShengJiGJRate, tanKeSHRate, shiBingSHRate,
           daoDanCheSHRate, zhiShengJiSHRate, tanKeSHReduc, shiBingSHReduc, daoDanCheSHReduc, zhiShengJiSHReduc,
           nengLiangTime, nengLiangBuyCount, jinBi, shouXunCount, fanRongTime, tieChanChu, tongChanChu, youChanChu,
           baoShiChanChu, guiChanChu, chanChuTime, dayZeroTime, tongShuai, vipJianZaoDL, vip, junGongNow, gaiZhuangRate,
           sibingXFLRate, createTime, xingBie, junTuanId, tanKeCiChuan, tanKeFangYu, tanKeBaoLie, tanKeJianRen,
           shiBingCiChuan, shiBingFangYu, shiBingBaoLie, shiBingJianRen, zhiShengJiCiChuan, zhiShengJiFangYu,
           zhiShengJiBaoLie, zhiShengJiJianRen, daoDanCheCiChuan, daoDanCheFangYu, daoDanCheFangYu, daoDanCheBaoLie,
           daoDanCheJianRen, junTuanPos, vipExp, guaJian, chuLiangRate, ddtXianShouZhi, loginDays, loginReward,
           shangHaiRate, shangHaiRedue, shiQi, shiQiTime, channel, yuanJunSuDu, haiDaoAtkRate, pushChannelId, os,
           huiZhang, bianKuang, teamHonor, fangGuaTime, maoZi, yanJing, touBianKuang, tanKeXL, tanKeGJ, shiBingXL,
           shiBingGJ, daoDanCheXL, daoDanCheGJ, zhiShengJiXL, zhiShengJiGJ, jianDuiGJ, jianDuiMZ, jianDuiBJ, tanKeXLJF,
           tanKeGJJF, shiBingXLJF, shiBingGJJF, daoDanCheXLJF, daoDanCheGJJF, zhiShengJiXLJF, zhiShengJiGJJF)
};

}  // namespace ovri
