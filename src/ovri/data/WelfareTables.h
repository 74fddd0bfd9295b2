#pragma once

#include "engine/tables.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

/// What a level of the legion's welfare house gives each member every day.
struct FuLiYuanCfg {
    Int32 lv = 0;
    Int32 kejidian = 0;
    IdAmount item1{}, item2{}, item3{}, item4{};  // an id of 0: none
    TABLE("FuLiYuanCfg", lv, kejidian, item1, item2, item3, item4)

    IdAmounts items() const {
        IdAmounts all{item1, item2, item3, item4};
        std::erase_if(all, [](const IdAmount& item) { return item[0] == 0; });
        return all;
    }
};

/// A level of the legion's activity.
struct HuoYueDuCfg {
    Int32 lv = 0;
    Int64 huoyuedu = 0;      // the points needed
    Int32 caijishouyi = 0;   // the share of what one member gathers that all others get, in 1/10000
    Int32 kejijiacheng = 0;  // times the experience of a day's first donation to a technology
    Int32 kouchu = 0;
    String miaoshu1, miaoshu2;
    TABLE("HuoYueDuCfg", lv, huoyuedu, caijishouyi, kejijiacheng, kouchu, miaoshu1, miaoshu2)
};

/// A way in which members earn activity for their legion.
struct HuoYueDuHuoDeCfg {
    enum Way { DONATION = 1, COPY, GARRISON, STORE };

    Int32 id = 0;
    String name;
    Int32 huoyue = 0;            // the points that each time earns
    Int32 juntuanshangxian = 0;  // the most times a day for the whole legion
    Int32 shangxian = 0;
    TABLE("HuoYueDuHuoDeCfg", id, name, huoyue, juntuanshangxian, shangxian)
};

}  // namespace ovri
