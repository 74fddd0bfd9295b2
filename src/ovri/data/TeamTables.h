#pragma once

#include "engine/tables.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

/// An icon or a frame of a legion's emblem.
struct TeamLogoCfg {
    enum class Kind : UInt8 { Icon = 1, Frame };

    Int32 id = 0;
    Kind leixing = Kind::Icon;
    String lujin;         // its picture
    String ditu;          // the backing under an icon
    Int32 juntuan = 0;    // legion level needed
    Int32 youxiaoqi = 0;  // seconds for which it is held; 0 for ever
    Int32 price = 0;      // in gold
    String miaosu;        // its description
    TABLE("TeamLogoCfg", id, leixing, lujin, ditu, juntuan, youxiaoqi, price, miaosu)
};

/// A level of a legion's technology.
struct KeJiCfg {
    static constexpr Int64 keyOf(Int64 technology, int level) { return technology * 1000 + level; }

    Int64 key = 0;
    Int32 id = 0;
    Int32 lvl = 0;
    Int32 biaoqian = 0;  // the tab that lists it
    Int64 exp = 0;       // needed to reach this level
    String name, miaoshu, icon;
    Int32 shuxing_id = 0;  // the attribute that it raises
    Int32 shuzhi = 0;      // by how much at this level, in 1/10000
    TABLE("KeJiCfg", key, id, lvl, biaoqian, exp, name, miaoshu, icon, shuxing_id, shuzhi)
};

/// A level of the legion's three buildings, with the construction points that it costs to reach it.
struct JianzhuShengjiCfg {
    Int32 lv = 0;
    Int64 juntuandengji = 0;  // the legion itself
    Int64 kejidating = 0;     // the technology hall
    Int64 fuliyuan = 0;       // the welfare house
    Int32 renshuxianzhi = 0;  // the most members
    TABLE("JianzhuShengjiCfg", lv, juntuandengji, kejidating, fuliyuan, renshuxianzhi)
};

/// The key of a day's n-th donation of a kind, in both tables of donations. Kind 1 is gold, 2 to 6 are the resources.
constexpr Int64 donationKey(Int64 kind, Int64 number) {
    return kind * 1000 + number;
}

/// A donation to the legion's construction.
struct JuanXianCfg {
    Int32 id = 0;
    Int32 leixing = 0;    // its kind
    Int32 cishu = 0;      // its number in the day
    IdAmount xiaohao{};   // what it costs
    Int32 gongxian = 0;   // contribution for the donor
    Int32 jianshedu = 0;  // construction points for the legion
    TABLE("JuanXianCfg", id, leixing, cishu, xiaohao, gongxian, jianshedu)
};

/// A donation to a technology.
struct KeJiJuanXianCfg {
    Int32 id = 0;
    Int32 leixing = 0;
    Int32 cishu = 0;
    IdAmount xiaohao{};
    Int32 gongxian = 0;
    Int32 keji_exp = 0;  // experience for the technology
    TABLE("KeJiJuanXianCfg", id, leixing, cishu, xiaohao, gongxian, keji_exp)
};

/// Goods of the legion's store.
struct JunTuanShangdianCfg {
    /// Rare goods are on offer only while the server lists them.
    enum class Shelf : UInt8 { Ordinary = 1, Rare };

    Int32 id = 0;
    Shelf biaoqian = Shelf::Ordinary;
    Int64 item_id = 0;
    Int32 num = 0;
    Int32 gongxian = 0;                              // the price
    Int32 huobileixing = 0;                          // 1: in contribution; otherwise in gold
    Int32 cishuxianzhi = 0;                          // purchases of one member
    Int32 juntuan_xianzhi = 0;                       // of all members together, for rare goods
    Int32 juntuanlvl_xianzhi = 0;                    // legion level needed
    Int32 guangbo = 0, jihuo_item = 0, suijiku = 0;  // only the server reads these
    TABLE("JunTuanShangdianCfg", id, guangbo, jihuo_item, suijiku, biaoqian, item_id, num, gongxian, huobileixing,
          cishuxianzhi, juntuan_xianzhi, juntuanlvl_xianzhi)

    bool costsContribution() const { return huobileixing == 1; }
    bool isRare() const { return biaoqian == Shelf::Rare; }
};

/// What one of the first three places in honour brings to a legion's members.
struct TeamHonorJiangliCfg {
    Int32 rank = 0;
    Int32 caiji = 0;  // faster gathering, in 1/10000
    String desc;
    TABLE("TeamHonorJiangliCfg", rank, caiji, desc)
};

}  // namespace ovri
