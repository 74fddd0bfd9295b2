#pragma once

#include "engine/tables.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

/// An office that comes with a city.
struct ChengShiGuanZhiCfg {
    Int64 id = 0;
    String name;
    Int32 level = 0;     // from 1, the president, to 5; 0 a secretary
    Int32 jiacheng = 0;  // added to the holder's dividend, in 1/10000
    IdAmounts gongji;    // the attributes that it raises, and by how much
    TABLE("ChengShiGuanZhiCfg", id, name, level, jiacheng, gongji)
};

/// What a city yields in an hour. Its strongholds have no row.
struct ZhuChengShuXingCfg {
    Int64 id = 0;
    // Each an item and its amount
    IdAmount jingkuang{}, tiekuang{}, shiyou{}, dianneng{}, guikuang{};
    IdAmount mingzhu{};
    std::vector<Int64> fuzu;  // the items that it is rich in
    Int64 baoxiang = 0;       // the box that comes with a dividend
    Int32 level = 0;          // the grade
    IdAmounts reward;         // for the legion that takes it
    TABLE("ZhuChengShuXingCfg", id, jingkuang, tiekuang, shiyou, dianneng, guikuang, mingzhu, fuzu, baoxiang, level,
          reward)

    IdAmounts goods() const { return {jingkuang, tiekuang, shiyou, dianneng, guikuang, mingzhu}; }
};

/// A kind of stronghold: the `leix` of its city row.
struct ZhanLingShiJianCfg {
    Int64 id = 0;
    String mingcheng;
    Int32 shijian = 0;   // seconds to occupy it
    Int32 jiasu = 0;     // by how much its holder occupies the centre faster, in percent
    IdAmounts jiacheng;  // the attributes that it raises for the legion, and by how much
    TABLE("ZhanLingShiJianCfg", id, mingcheng, shijian, jiasu, jiacheng)
};

/// What a band of the merit ranking wins.
struct PaiHangJiangLiCfg {
    Int64 id = 0;
    std::array<Int64, 2> mingci{};  // the first and the last rank
    IdAmounts jiangling;
    TABLE("PaiHangJiangLiCfg", id, mingci, jiangling)
};

/// The help texts of the city war.
struct BangZhuXinXiCfg {
    enum : Int64 { RULES = 6, OFFICES, DIVIDEND };

    Int64 id = 0;
    String bangzhu;
    TABLE("BangZhuXinXiCfg", id, bangzhu)
};

/// When the cities of a grade can be fought for.
struct ChengShiKaiFangCfg {
    Int64 id = 0;
    Int32 fwqtime = 0;        // the least age of the server, in days
    std::vector<Int32> time;  // weekdays; 2 is Tuesday
    TABLE("ChengShiKaiFangCfg", id, fwqtime, time)
};

}  // namespace ovri
