#pragma once

#include "engine/tables.h"
#include "ovri/data/IdAmount.h"

// The tables that describe the player's role. Rates are in 1/10000.

namespace ovri {

/// A military rank, by its level from 1.
struct JunXianCfg {
    Int32 id = 0;
    String name;
    String tubiao;       // the frame of its insignia
    Int32 xuqiulvl = 0;  // role level needed
    Int64 jungong = 0;   // merit needed
    Int32 renshu = 0;    // how many players may hold it; 0 any number
    Int32 daibing = 0;   // troops added to an army
    Int32 gongji = 0;    // attack bonus
    Int32 hp = 0;        // hit point bonus
    Int32 shengwang = 0;
    IdAmounts jiangli;  // rewards
    TABLE("JunXianCfg", id, name, tubiao, xuqiulvl, jungong, renshu, daibing, gongji, hp, shengwang, jiangli)
};

/// A role level. The VIP level adds to the queues (DL).
struct ShengJiCfg {
    Int32 id = 0;
    Int64 jingYanMax = 0;   // experience to the next level
    Int32 daiBing = 0;      // troops in an army
    Int32 jianZaoDL = 0;    // building
    Int32 shengChanDL = 0;  // production and refit
    Int32 zhizaoDL = 0;     // manufacturing
    Int32 xingJunDL = 0;    // marches
    Int32 keJiDL = 0;       // research
    Int32 nengLiangMax = 0;
    Int64 tieMax = 0, tongMax = 0, youMax = 0, baoShiMax = 0, guiMax = 0;
    Int32 xianShouJi = 0;  // initiative
    String shengjiwenzi;
    TABLE("ShengJiCfg", id, jingYanMax, daiBing, jianZaoDL, shengChanDL, zhizaoDL, xingJunDL, keJiDL, nengLiangMax,
          tieMax, tongMax, youMax, baoShiMax, guiMax, xianShouJi, shengjiwenzi)
};

/// A band of morale; the best comes first.
struct ShiQiCfg {
    Int32 id = 0;
    Int32 bili = 0;  // its lowest morale
    String name;
    String icon;
    Int32 shuxing = 0;    // how much of the rank's bonuses is lost
    Int32 sunbinglv = 0;  // troop loss rate
    Int32 nanmin_shangxian = 0;
    Int32 shuaxin = 0;
    TABLE("ShiQiCfg", id, bili, name, icon, shuxing, sunbinglv, nanmin_shangxian, shuaxin)
};

/// The one row of settings that belong to no other table. Prices are in gold.
struct CommonCfg {
    Int32 id = 0;
    // For each started minute: building, production, manufacturing, research, the arena's cooldown
    Int32 Jianzhu_jinBi = 0, bingzhong_jinBi = 0, zhizao_jinBi = 0, yanjiu_jinBi = 0, lengque_jinBi = 0;
    Int32 cost_jinBi = 0;  // one more building queue
    Int32 cost_jinbi = 0;  // resetting the weapon skills
    // For each thousand of a missing resource: gems, iron, oil, electric ore, silicon
    double cost_Jing = 0, cost_Tie = 0, cost_Shiyou = 0, cost_Dian = 0, cost_Gui = 0;
    Int32 tongShuai_cost = 0;  // a command upgrade without its book
    Int32 jinengshu = 0;       // a missing skill book
    Int32 zidongshengji = 0;   // automatic building upgrades
    Int32 boss_price = 0;      // hurrying a march on the world boss
    Int32 callprice = 0;       // a legion call-up
    Int32 tanhecost = 0;       // impeaching the legion's leader
    Int32 tbsaleoff = 0;       // ten treasure hunts cost this many thousandths of one
    Int32 kuaisu_open = 0;     // role level that opens quick building
    String yaoqing;            // the legion's default recruiting message
    IdAmounts yindao_award;    // for the tutorial
    IdAmounts juntuan_award;   // for joining a legion
    // The server's own
    IdAmounts chushi_wuqi;
    Int32 SCnum = 0, XZSyin = 0, boss_start = 0, boss_time = 0, livetime = 0, resetCityData = 0;
    TABLE("CommonCfg", id, Jianzhu_jinBi, bingzhong_jinBi, zhizao_jinBi, yanjiu_jinBi, lengque_jinBi, cost_jinBi,
          cost_jinbi, cost_Jing, cost_Tie, cost_Shiyou, cost_Dian, cost_Gui, tongShuai_cost, jinengshu, zidongshengji,
          boss_price, callprice, tanhecost, tbsaleoff, kuaisu_open, yaoqing, yindao_award, juntuan_award, chushi_wuqi,
          SCnum, XZSyin, boss_start, boss_time, livetime, resetCityData)
};

/// A help text, in rich text.
struct CommonTipsCfg {
    String key;
    String text;
    TABLE("CommonTipsCfg", key, text)
};

/// A level of prosperity, from 0.
struct FanRongDuLvLCfg {
    static constexpr Int64 PROSPERITY = 999;  // in `jianzhu`, the place of `fanrongdu`

    struct Gain {
        Int64 model = 0;
        String text;
        FIELDS(model, text)
    };

    Int32 id = 0;
    Int32 fanrongdu = 0;       // the prosperity that reaches it
    Int32 daibing = 0;         // troops added to an army
    String chenghao;           // its title
    Int32 waixing1 = 0;        // the model of the control centre
    Int32 waixing2 = 0;        // how many flags stand on the monument
    IdAmounts jianzhu;         // the building types and levels that its activation needs
    IdAmounts tupian_jianzhu;  // the slots on the picture of the level, with the level that each must have
    std::vector<std::array<double, 2>> zuobiao;  // their places on it
    std::vector<Gain> zhuangshi_id;              // what the level brings
    // The life on the home base, as ids of moving groups
    Int32 cheliangpinlv = 0;   // seconds between two vehicles
    std::vector<Int32> qiche;  // the vehicles, of which one comes at a time
    std::vector<Int32> feiji;  // the planes, which all come together
    std::vector<Int32> xunluo_zhzx, xunluo_hq, xunluo_bgc, xunluo_pjgc, xunluo_ysc;  // the patrols of five beats
    TABLE("FanRongDuLvLCfg", id, fanrongdu, daibing, chenghao, waixing1, waixing2, jianzhu, tupian_jianzhu, zuobiao,
          zhuangshi_id, cheliangpinlv, qiche, feiji, xunluo_zhzx, xunluo_hq, xunluo_bgc, xunluo_pjgc, xunluo_ysc)
};

}  // namespace ovri
