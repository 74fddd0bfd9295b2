#pragma once

#include "engine/tables.h"

namespace ovri {

/// A type of fighting unit. Its id is an item id too. Rates are in 1/10000.
struct WuQiCfg {
    enum Category { TANK = 1, SPECIAL_FORCES, HELICOPTER, MISSILE_VEHICLE };

    Int64 id = 0;
    String name;
    Int32 leixing = 0;  // its Category
    Int32 pinzhi = 0;   // quality
    Int64 icon = 0;
    Int64 moxing = 0;                                         // its model
    Int64 gongji = 0, hp = 0, zaizhong = 0, zhanli = 0;       // attack, hit points, load, power
    Int32 mingzhong = 0, shanbi = 0, baoji = 0, kangbao = 0;  // rates: hit, dodge, critical, critical resistance
    Int32 chuanci = 0, fanghu = 0, baolie = 0, jianren = 0;   // pierce, protection, burst, toughness
    String skillmiaoshu;                                      // how it attacks
    std::vector<Int32> gongji_show;                           // the enemy slots that it hits
    std::vector<Int32> shuxingzhu;                            // the lengths of its attribute bars
    String kezhimiaoshu;                                      // whom it beats
    Int32 guanghuan_id = 0;                                   // its aura
    Int32 zhandou_count = 0;                                  // figures drawn in a fight
    double zhandou_move_speed = 0;
    double zhandou_next_round_cd = 0;  // seconds of rest after its attack
    TABLE("WuQiCfg", id, name, leixing, pinzhi, icon, moxing, gongji, hp, zaizhong, zhanli, mingzhong, shanbi, baoji,
          kangbao, chuanci, fanghu, baolie, jianren, skillmiaoshu, gongji_show, shuxingzhu, kezhimiaoshu, guanghuan_id,
          zhandou_count, zhandou_move_speed, zhandou_next_round_cd)
};

/// A unit's page of the encyclopedia.
struct WuQZLCfg {
    Int64 id = 0;
    String name;
    Int32 weili = 0, fanghu = 0, xuhang = 0;  // stars for power, protection and endurance
    String ziliao;
    TABLE("WuQZLCfg", id, name, weili, fanghu, xuhang, ziliao)
};

/// An aura, which owning enough units of a type unlocks.
struct GuangHuanCfg {
    Int32 key = 0;  // the family times 10 plus the level
    Int32 id = 0;   // the family
    Int32 lvl = 0;
    Int32 type = 0;       // the category of units
    Int64 bingzhong = 0;  // the unit that unlocks it
    Int32 shuliang = 0;   // how many of them
    Int64 tubiao = 0;     // the unit whose icon it shows
    String name;
    String guanghuanmiaoshu;  // its effect
    Int32 pinzhi = 0;
    Int32 shuxing = 0, shuzhi = 0;  // the attribute that it raises, and by how much
    TABLE("GuangHuanCfg", key, id, lvl, type, bingzhong, shuliang, tubiao, name, guanghuanmiaoshu, pinzhi, shuxing,
          shuzhi)
};

}  // namespace ovri
