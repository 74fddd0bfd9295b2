#pragma once

#include "engine/tables.h"

namespace ovri {

/// The attributes of generals, in the order in which they are numbered and shown.
inline constexpr std::string_view GENERAL_ATTRIBUTES[] = {"gongji", "hp", "mingzhong", "shanbi", "baoji", "kangbao"};

struct GeneralAttributes {
    Int32 gongji = 0, hp = 0, mingzhong = 0, shanbi = 0, baoji = 0, kangbao = 0;
};

/// A general who can be recruited. His attributes are base values, in 1/10000.
struct JunguanCfg : GeneralAttributes {
    Int64 xuhao = 0;
    String name;
    String mingyan;      // his motto
    String time;         // the year of the motto
    Int32 touxiang = 0;  // the number of his portrait
    Int32 leixing = 0;   // 1 civil, 2 to 6 military
    Int64 skill1 = 0, skill2 = 0, skill3 = 0, skill_zhanlve = 0;
    // What recruiting him takes: the level of the academy, a military rank, a chapter passed (0: none)
    Int32 jianzhu_lvl = 0, junxian_lvl = 0, zhanyi_id = 0;
    TABLE("JunguanCfg", xuhao, name, mingyan, time, touxiang, leixing, gongji, hp, mingzhong, shanbi, baoji, kangbao,
          skill1, skill2, skill3, skill_zhanlve, jianzhu_lvl, junxian_lvl, zhanyi_id)
};

/// The multipliers of a general's level, in 1/10000.
struct JunGuanShengJiCfg : GeneralAttributes {
    Int32 id = 0;
    TABLE("JunGuanShengJiCfg", id, gongji, hp, mingzhong, shanbi, baoji, kangbao)
};

/// What a general's quality adds to those multipliers.
struct ShengPinCfg : GeneralAttributes {
    Int32 id = 0;
    TABLE("ShengPinCfg", id, gongji, hp, mingzhong, shanbi, baoji, kangbao)
};

}  // namespace ovri
