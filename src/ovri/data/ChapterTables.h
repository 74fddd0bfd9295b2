#pragma once

#include "engine/tables.h"
#include "ovri/data/IdAmount.h"
#include "ovri/data/Spot.h"

namespace ovri {

/// A chapter of the campaign.
struct ZhangJieCfg {
    static constexpr Int32 MAIN_LINE = 1;  // the type whose stages cost energy
    static constexpr int STAR_TIERS = 3;

    Int64 id = 0;
    String name;
    String desc;                          // a subtitle; may be empty
    Int32 leixing = 0;                    // its type, which is also the key of the attempt counters
    Int64 qianzhi_id = 0, houzhi_id = 0;  // the chapters before and after it; 0 none
    Int32 kaiqi_lvl = 0;                  // the role level that opens it
    Int32 tupian = 0;                     // the number of its banner
    Int32 ditu = 1000;                    // the number of its stage map
    Int32 xing1 = 0, xing2 = 0, xing3 = 0;
    IdAmounts xing1jiangli, xing2jiangli, xing3jiangli;
    std::vector<Int64> zhanyi;     // its stages, side stages included
    std::vector<Spot> zhanyi_pos;  // their places on the stage map
    // The server's own
    Int32 map_id = 0, guangbo = 0;
    TABLE("ZhangJieCfg", id, name, desc, leixing, qianzhi_id, houzhi_id, kaiqi_lvl, tupian, ditu, xing1, xing2, xing3,
          xing1jiangli, xing2jiangli, xing3jiangli, zhanyi, zhanyi_pos, map_id, guangbo)

    bool isExplore() const { return leixing >= 2 && leixing <= 49; }
    bool isLegion() const { return leixing >= 50 && leixing <= 99; }
    /// Tiers count from 1; any but the first two is the third.
    Int32 starsFor(int tier) const { return tier == 1 ? xing1 : tier == 2 ? xing2 : xing3; }
    const IdAmounts& starReward(int tier) const {
        return tier == 1 ? xing1jiangli : tier == 2 ? xing2jiangli : xing3jiangli;
    }
};

/// Something that a stage may yield.
struct StageDrop {
    Int64 id = 0;
    Int64 count = 0;
    Int32 chance = 0;  // in 1/10000
    FIELDS(id, count, chance)
};

/// A stage of a chapter; in a legion's chapter it is called a copy.
struct ZhanYiCfg {
    static constexpr Int32 FULL_STARS = 3;

    Int64 id = 0;
    Int64 zhangjie_id = 0;  // its chapter
    String name;
    Int32 is_zhixian = 0;  // not 0: a side stage, which opens when `qianzhi_id` is passed
    Int64 qianzhi_id = 0;  // the stage before it
    Int64 zhixian_id = 0;  // the side stage that branches off here; 0 none
    Int64 monster_id = 0;  // its GuaiWuCfg
    Int64 moxing_id = 0;   // the MoXingCfg that places its lines and its bar
    Int32 Boss = 0;
    Int64 icon_id = 0;  // a notable drop, shown above the stage; 0 none
    String icon_desc;
    // The lines to the next stage and to the side stage: x, y, degrees and, if given, a scale. Fewer than two: no line.
    std::vector<double> line_info, zhixian_line_info;
    Int32 map_id = 0;
    Int64 zhanli = 0;                 // the power that is recommended
    Int32 zhanli_yindao = 0;          // 1: the army window points at its button for the most power
    Int32 xiuli = 0;                  // 0: the result of a fight offers to repair the losses
    Int64 gongxian_xiaohao = 0;       // the contribution that a copy's reward costs
    std::vector<StageDrop> jiangli2;  // the rewards as they are previewed
    // The server's own
    Int64 houzhi_id = 0;
    std::vector<StageDrop> jiangli, shoutongjiangli;  // of every win, and of the first
    Int64 exp = 0;
    Int32 xing2sunbing = 0, xing3sunbing = 0;  // the losses below which a win has two and three stars, in 1/10000
    Int32 gailvleixing = 0;
    Int64 zhuxian_id = 0;
    IdAmounts jineng;
    TABLE("ZhanYiCfg", id, zhangjie_id, name, is_zhixian, qianzhi_id, zhixian_id, monster_id, moxing_id, Boss, icon_id,
          icon_desc, line_info, zhixian_line_info, map_id, zhanli, zhanli_yindao, xiuli, gongxian_xiaohao, jiangli2,
          houzhi_id, jiangli, shoutongjiangli, exp, xing2sunbing, xing3sunbing, gailvleixing, zhuxian_id, jineng)

    bool isSideStage() const { return is_zhixian != 0; }
    /// The ChangJingCfg on which it is fought.
    Int32 battlefield() const { return map_id != 0 ? map_id : 3001; }
};

/// How attempts at a type of chapter are bought.
struct ZhanYiCishuCfg {
    Int32 id = 0;                 // the type
    Int32 cishu = 0;              // attempts a day
    std::vector<Int32> vipCiShu;  // purchases a day, from VIP 0 on
    IdAmounts xiaohao;            // for each purchase of a day: the attempts that it brings, and its gold
    TABLE("ZhanYiCishuCfg", id, cishu, vipCiShu, xiaohao)

    /// The gold for one more purchase; nothing when that VIP level allows no more today.
    std::optional<Int64> nextPrice(Int64 vipLevel, Int64 bought) const {
        if (vipCiShu.empty() || bought < 0 || bought >= std::ssize(xiaohao)) return {};
        if (bought >= vipCiShu[std::clamp<Int64>(vipLevel, 0, std::ssize(vipCiShu) - 1)]) return {};
        return xiaohao[bought][1];
    }
};

/// The enemies that hold a stage.
struct GuaiWuCfg {
    Int64 id = 0;
    UInt32 weizhi1_ID = 0, weizhi2_ID = 0, weizhi3_ID = 0, weizhi4_ID = 0, weizhi5_ID = 0, weizhi6_ID = 0;
    UInt32 weizhi1_num = 0, weizhi2_num = 0, weizhi3_num = 0, weizhi4_num = 0, weizhi5_num = 0, weizhi6_num = 0;
    // The server's own
    Int32 lvl = 0;
    String name;
    Int32 touxiang = 0;
    Int64 baoji = 0, gongji = 0, hp = 0, kangbao = 0, mingzhong = 0, shanbi = 0, xianshou = 0, zhandouli = 0;
    TABLE("GuaiWuCfg", id, weizhi1_ID, weizhi2_ID, weizhi3_ID, weizhi4_ID, weizhi5_ID, weizhi6_ID, weizhi1_num,
          weizhi2_num, weizhi3_num, weizhi4_num, weizhi5_num, weizhi6_num, lvl, name, touxiang, baoji, gongji, hp,
          kangbao, mingzhong, shanbi, xianshou, zhandouli)

    /// The unit and its number in each of the six slots; 0 for an empty one.
    std::array<std::array<UInt32, 2>, 6> slots() const {
        return {{{weizhi1_ID, weizhi1_num},
                 {weizhi2_ID, weizhi2_num},
                 {weizhi3_ID, weizhi3_num},
                 {weizhi4_ID, weizhi4_num},
                 {weizhi5_ID, weizhi5_num},
                 {weizhi6_ID, weizhi6_num}}};
    }
};

/// The order of the legion's chapters. The server's own.
struct JunTuanZhangjieCfg {
    Int32 id = 0;
    String name;
    Int32 qianzhi_id = 0;
    TABLE("JunTuanZhangjieCfg", id, name, qianzhi_id)
};

}  // namespace ovri
