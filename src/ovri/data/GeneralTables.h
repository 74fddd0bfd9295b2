#pragma once

#include "engine/tables.h"
#include "ovri/data/IdAmount.h"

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
    IdAmounts xiaohao;        // and what it costs
    Int32 daibing = 0;        // the base of the units that he adds to a slot
    Int32 fanrongdu = 0;      // the base of the prosperity that he adds
    Int64 shengpin_item = 0;  // his own file, which raises his quality
    Int32 gonggao = 0;        // whether the server announces his recruitment
    TABLE("JunguanCfg", xuhao, name, mingyan, time, touxiang, leixing, gongji, hp, mingzhong, shanbi, baoji, kangbao,
          skill1, skill2, skill3, skill_zhanlve, jianzhu_lvl, junxian_lvl, zhanyi_id, xiaohao, daibing, fanrongdu,
          shengpin_item, gonggao)

    bool isCivil() const { return leixing == 1; }
    String headPath() const { return "image/commanderList/head_" + std::to_string(touxiang) + ".png"; }
};

/// The multipliers of a general's level, in 1/10000.
struct JunGuanShengJiCfg : GeneralAttributes {
    Int32 id = 0;
    IdAmounts xiaohao;  // for reaching it
    TABLE("JunGuanShengJiCfg", id, gongji, hp, mingzhong, shanbi, baoji, kangbao, xiaohao)
};

/// What a general's quality adds to those multipliers.
struct ShengPinCfg : GeneralAttributes {
    Int32 id = 0;
    Int32 daibing = 0, fanrongdu = 0;  // multipliers of his bases
    Int32 skill = 0;                   // the highest skill level
    Int64 item_num = 0;                // of his own file, for reaching it
    IdAmounts item;                    // and what else that takes
    TABLE("ShengPinCfg", id, gongji, hp, mingzhong, shanbi, baoji, kangbao, daibing, fanrongdu, skill, item_num, item)
};

/// A level of a general's skill.
struct JinengShengjiCfg {
    Int64 key = 0;  // id x 100 + lvl
    Int64 id = 0;
    Int32 lvl = 0;
    Int32 pinzhi = 0;  // the quality that it needs
    IdAmounts item;
    TABLE("JinengShengjiCfg", key, id, lvl, pinzhi, item)
};

/// A weight of a general's score: the six attributes, then the four skill slots, then the quality.
struct JGPingFenCfg {
    static constexpr int BEFORE_SKILLS = 6, QUALITY = 11;

    Int32 id = 0;
    Int32 xishu = 0;
    TABLE("JGPingFenCfg", id, xishu)
};

/// A type of building in which a civil general may serve.
struct RenMingCfg {
    Int32 key = 0;
    Int32 id = 0;  // the type
    String name;
    Int32 weizhi_id = 0;  // its slot; 0 where a base has several
    TABLE("RenMingCfg", key, id, name, weizhi_id)
};

/// A prize of the general draw.
struct JunguanCJCfg {
    Int32 id = 0;
    Int64 item_id = 0, num = 0;
    // The server's: kind, first day, weights, rarity
    Int32 leixing = 0, kaifu_time = 0, cj_quanzhong = 0, jc_quanzhong = 0, xiyou = 0;
    TABLE("JunguanCJCfg", id, item_id, num, leixing, kaifu_time, cj_quanzhong, jc_quanzhong, xiyou)
};

/// The price of a draw.
struct JunguanCJ_xhCfg {
    Int32 id = 0;          // leixing x 100 + cishu
    Int32 cishu = 0;       // which gem draw of the day
    Int32 leixing = 0;     // the type of draw
    Int32 xiaohao_lx = 0;  // 1 gems, 2 gold
    Int64 xiaohao_sz = 0;
    TABLE("JunguanCJ_xhCfg", id, cishu, leixing, xiaohao_lx, xiaohao_sz)
};

/// The n-th reset of the prize pool on one day.
struct JunguanCJ_czCfg {
    Int32 id = 0;
    Int32 vip = 0;
    Int64 xiaohao = 0;  // gold
    TABLE("JunguanCJ_czCfg", id, vip, xiaohao)
};

}  // namespace ovri
