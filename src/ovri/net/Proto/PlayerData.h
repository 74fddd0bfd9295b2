#pragma once

#include "engine/fields.h"

namespace ovri {

/// All attributes of the player's role, sent once at the login. Rates are in 1/10000, times in server seconds. Attack
/// (GJ) and health (XL) of a kind of unit are (base + plain field) x (1 + Rate) + JF.
struct PlayerData {
    String jueSeMing;             // role name
    Int32 touXiang = 0;           // head portrait id; 0 none
    String qianMing;              // personal signature
    String junTuan;               // legion name; empty outside a legion
    UInt32 zuoBiao = 0;           // position of the base on the world map (x * 1000 + y)
    UInt16 nengLiang = 0;         // current energy
    UInt16 nengLiangMax = 0;      // energy cap
    UInt16 dengJi = 0;            // role level
    UInt16 dengJiMax = 0;         // level cap
    Int64 jingYan = 0;            // current experience
    Int64 jingYanMax = 0;         // experience that completes the level
    Int32 jingYanRate = 0;        // experience bonus
    UInt16 shengWangLv = 0;       // prestige level
    UInt32 shengWang = 0;         // prestige experience
    UInt16 fanRong = 0;           // current prosperity
    UInt16 fanRongMax = 0;        // prosperity cap
    UInt16 fanRongLv = 0;         // activated prosperity level
    UInt16 daiBing = 0;           // troop capacity of the role, before the generals' share
    Int32 daiBingRate = 0;        // troop capacity bonus
    Int32 daiBingReduc = 0;       // troop capacity reduction
    Int64 zhanDouLi = 0;          // combat power
    UInt16 junXian = 0;           // military rank level; 0 counts as 1
    Int64 junGong = 0;            // military merit, total
    Int64 tie = 0;                // iron stock
    Int64 tieMax = 0;             // iron cap
    Int64 tong = 0;               // copper (electric ore) stock
    Int64 tongMax = 0;            // copper cap
    Int64 you = 0;                // oil stock
    Int64 youMax = 0;             // oil cap
    Int64 baoShi = 0;             // gem stock
    Int64 baoShiMax = 0;          // gem cap
    Int64 gui = 0;                // silicon stock
    Int64 guiMax = 0;             // silicon cap
    Int64 chanChuSafe = 0;        // protected amount of each resource; a stock above it shows as unprotected
    Int32 jianZaoRate = 0;        // build speed bonus
    Int32 keJiRate = 0;           // research speed bonus
    Int32 xingJunRate = 0;        // march speed bonus
    Int32 shengChanRate = 0;      // unit production speed bonus
    UInt16 jianZaoDL = 0;         // number of build queues
    UInt16 xingJunDL = 0;         // number of march queues
    UInt16 shengChanDL = 0;       // number of production queues, before the VIP share
    UInt16 keJiDL = 0;            // number of research queues, before the VIP share
    Int32 tieCJRate = 0;          // iron gathering bonus
    Int32 tongCJRate = 0;         // electric ore gathering bonus
    Int32 youCJRate = 0;          // oil gathering bonus
    Int32 baoShiCJRate = 0;       // gem gathering bonus
    Int32 guiCJRate = 0;          // silicon gathering bonus
    Int64 caiJiRate = 0;          // gathering bonus
    Int32 tieCCRate = 0;          // iron output bonus
    Int32 tongCCRate = 0;         // electric ore output bonus
    Int32 youCCRate = 0;          // oil output bonus
    Int32 baoShiCCRate = 0;       // gem output bonus
    Int32 guiCCRate = 0;          // silicon output bonus
    Int32 chanChuRate = 0;        // output bonus
    Int32 cangKuRate = 0;         // storehouse bonus
    Int32 jingYanGKRate = 0;      // experience bonus from stages
    Int32 xianShouZhi = 0;        // first-strike value
    Int32 zaiZhong = 0;           // load (carrying capacity) added to every unit
    Int32 zaiZhongRate = 0;       // load bonus
    Int32 mingZhong = 0;          // hit added
    Int32 mingZhongRate = 0;      // hit bonus
    Int32 shanBi = 0;             // dodge added
    Int32 shanBiRate = 0;         // dodge bonus
    Int32 baoJi = 0;              // critical added
    Int32 baoJiRate = 0;          // critical bonus
    Int32 kangBao = 0;            // critical resistance added
    Int32 kangBaoRate = 0;        // critical resistance bonus
    Int32 gongJi = 0;             // attack
    Int32 xueLiang = 0;           // hit points
    Int32 ciChuan = 0;            // pierce
    Int32 fangYu = 0;             // defence
    Int32 baoLie = 0;             // burst
    Int32 jianRen = 0;            // toughness
    Int32 tanKeXLRate = 0;        // tank health bonus
    Int32 tanKeGJRate = 0;        // tank attack bonus
    Int32 shiBingXLRate = 0;      // special forces health bonus
    Int32 shiBingGJRate = 0;      // special forces attack bonus
    Int32 daoDanCheXLRate = 0;    // missile vehicle health bonus
    Int32 daoDanCheGJRate = 0;    // missile vehicle attack bonus
    Int32 zhiShengJiXLRate = 0;   // helicopter health bonus
    Int32 zhiShengJiGJRate = 0;   // helicopter attack bonus
    Int32 tanKeSHRate = 0;        // damage bonus of tanks
    Int32 shiBingSHRate = 0;      // damage bonus of special forces
    Int32 daoDanCheSHRate = 0;    // damage bonus of missile vehicles
    Int32 zhiShengJiSHRate = 0;   // damage bonus of helicopters
    Int32 tanKeSHReduc = 0;       // damage reduction of tanks
    Int32 shiBingSHReduc = 0;     // damage reduction of special forces
    Int32 daoDanCheSHReduc = 0;   // damage reduction of missile vehicles
    Int32 zhiShengJiSHReduc = 0;  // damage reduction of helicopters
    Int32 nengLiangTime = 0;      // server time of the last energy recovery; the next point is due 1800 s later
    Int32 nengLiangBuyCount = 0;  // energy purchases made today
    Int64 jinBi = 0;              // gold
    Int32 shouXunCount = 0;       // decorations taken today; above 0 the decorate buttons are disabled
    Int32 fanRongTime = 0;        // prosperity timer
    UInt32 tieChanChu = 0;        // iron output, shown in the storehouse
    UInt32 tongChanChu = 0;       // copper output
    UInt32 youChanChu = 0;        // oil output
    UInt32 baoShiChanChu = 0;     // gem output
    UInt32 guiChanChu = 0;        // silicon output
    UInt32 chanChuTime = 0;       // output timer
    Int32 dayZeroTime = 0;        // start of the current day, in seconds
    UInt16 tongShuai = 0;         // command level; raising it needs a role level above it
    UInt16 vipJianZaoDL = 0;      // building queues granted by VIP
    UInt16 vip = 0;               // VIP level
    Int64 junGongNow = 0;         // military merit earned today
    Int32 gaiZhuangRate = 0;      // refit speed bonus
    Int32 sibingXFLRate = 0;
    UInt32 createTime = 0;        // creation time, in seconds
    UInt16 xingBie = 0;           // sex
    Int64 junTuanId = 0;          // legion id; 0 outside a legion
    Int32 tanKeCiChuan = 0;       // tank penetration
    Int32 tanKeFangYu = 0;        // tank protection
    Int32 tanKeBaoLie = 0;        // tank burst
    Int32 tanKeJianRen = 0;       // tank toughness
    Int32 shiBingCiChuan = 0;     // special forces penetration
    Int32 shiBingFangYu = 0;      // special forces protection
    Int32 shiBingBaoLie = 0;      // special forces burst
    Int32 shiBingJianRen = 0;     // special forces toughness
    Int32 zhiShengJiCiChuan = 0;  // helicopter penetration
    Int32 zhiShengJiFangYu = 0;   // helicopter protection
    Int32 zhiShengJiBaoLie = 0;   // helicopter burst
    Int32 zhiShengJiJianRen = 0;  // helicopter toughness
    Int32 daoDanCheCiChuan = 0;   // missile vehicle penetration
    Int32 daoDanCheFangYu = 0;    // missile vehicle protection; travels twice, and the second value counts
    Int32 daoDanCheBaoLie = 0;    // missile vehicle burst
    Int32 daoDanCheJianRen = 0;   // missile vehicle toughness
    UInt16 junTuanPos = 0;        // post in the legion: 1 leader, 2 and 3 the next posts
    UInt32 vipExp = 0;            // VIP experience
    UInt32 guaJian = 0;           // pendant ornament id; 0 none
    UInt32 chuLiangRate = 0;
    Int32 ddtXianShouZhi = 0;
    UInt32 loginDays = 0;      // days logged in
    UInt16 loginReward = 0;    // login reward state
    Int32 shangHaiRate = 0;    // damage bonus
    Int32 shangHaiRedue = 0;   // damage reduction
    UInt16 shiQi = 0;          // morale in 1/10000 (10000 is 100 %)
    String pushChannelId;      // push channel id of the device
    Int32 huiZhang = 0;        // legion badge icon id; 0 stands for 24001001
    Int32 bianKuang = 0;       // legion badge border id; 0 stands for 24002001
    Int32 teamHonor = 0;       // legion honour rank; 1 shows the badge effect
    Int32 fangGuaTime = 0;     // server time until which scouting is locked by the anti-bot check
    Int32 yuanJunSuDu = 0;     // speed bonus of a march that reinforces another player
    UInt32 maoZi = 0;          // cap ornament id; 0 none
    UInt32 yanJing = 0;        // glasses ornament id; 0 none
    UInt32 touBianKuang = 0;   // head frame id; 0 none
    Int32 tanKeXL = 0;         // tank health added before the bonus
    Int32 tanKeGJ = 0;         // tank attack added before the bonus
    Int32 shiBingXL = 0;       // special forces health added before the bonus
    Int32 shiBingGJ = 0;       // special forces attack added before the bonus
    Int32 daoDanCheXL = 0;     // missile vehicle health added before the bonus
    Int32 daoDanCheGJ = 0;     // missile vehicle attack added before the bonus
    Int32 zhiShengJiXL = 0;    // helicopter health added before the bonus
    Int32 zhiShengJiGJ = 0;    // helicopter attack added before the bonus
    Int32 tanKeXLJF = 0;       // tank health added after the bonus
    Int32 tanKeGJJF = 0;       // tank attack added after the bonus
    Int32 shiBingXLJF = 0;     // special forces health added after the bonus
    Int32 shiBingGJJF = 0;     // special forces attack added after the bonus
    Int32 daoDanCheXLJF = 0;   // missile vehicle health added after the bonus
    Int32 daoDanCheGJJF = 0;   // missile vehicle attack added after the bonus
    Int32 zhiShengJiXLJF = 0;  // helicopter health added after the bonus
    Int32 zhiShengJiGJJF = 0;  // helicopter attack added after the bonus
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
           shangHaiRate, shangHaiRedue, shiQi, pushChannelId, huiZhang, bianKuang, teamHonor, fangGuaTime, yuanJunSuDu,
           maoZi, yanJing, touBianKuang, tanKeXL, tanKeGJ, shiBingXL, shiBingGJ, daoDanCheXL, daoDanCheGJ, zhiShengJiXL,
           zhiShengJiGJ, tanKeXLJF, tanKeGJJF, shiBingXLJF, shiBingGJJF, daoDanCheXLJF, daoDanCheGJJF, zhiShengJiXLJF,
           zhiShengJiGJJF)
};

}  // namespace ovri
