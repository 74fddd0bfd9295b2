#pragma once

#include "engine/tables.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

/// A type of carrier. Its attributes are those of level 0, in 1/10000 but for the fleet's attack.
struct HangMuCfg {
    using BarLengths = std::array<double, 3>;

    Int64 id = 0;
    String name;
    Int32 type = 0;
    Int32 color = 0;  // quality
    Int64 icon = 0;
    Int64 model_1 = 0;
    Int32 gaijin_max = 0;                // its highest level
    Int32 gongji = 0, hp = 0, sudu = 0;  // what it gives the army: attack, hit points, speed
    Int32 jianduigongji = 0, jianduimingzhong = 0, jianduibaoji = 0;  // its fleet's attack, hit and critical hit
    Int32 jinengshangxian = 0;                                        // slots for equipment
    Int64 skill = 0;
    Int32 x_skill = 0;                                                        // its levels for each level of the skill
    BarLengths shuxingzhu_lv{}, shuxingzhu{}, jianduizhu_lv{}, jianduizhu{};  // for each level, and at least
    std::vector<UInt32> bianduijineng;                                        // the equipment that it is sold with
    TABLE("HangMuCfg", id, name, type, color, icon, bianduijineng, model_1, gaijin_max, gongji, hp, sudu, jianduigongji,
          jianduimingzhong, jianduibaoji, jinengshangxian, skill, x_skill, shuxingzhu_lv, shuxingzhu, jianduizhu_lv,
          jianduizhu)

    int skillLevel(int level) const { return x_skill > 0 ? level / x_skill : 0; }
    /// What a level multiplies an attribute by, such as "hp" or "jdbaoji". Levels above the last count as the last.
    double rate(std::string_view key, int level) const;
};

/// The multipliers of a carrier's level, in 1/10000, for each attribute and quality.
struct HMgaijinCfg {
    Int32 id = 0;
    Int32 gongji_2 = 0, gongji_3 = 0, gongji_4 = 0, gongji_5 = 0;
    Int32 hp_2 = 0, hp_3 = 0, hp_4 = 0, hp_5 = 0;
    Int32 sudu_2 = 0, sudu_3 = 0, sudu_4 = 0, sudu_5 = 0;
    Int32 jdgongji_2 = 0, jdgongji_3 = 0, jdgongji_4 = 0, jdgongji_5 = 0;
    Int32 jdmingzhong_2 = 0, jdmingzhong_3 = 0, jdmingzhong_4 = 0, jdmingzhong_5 = 0;
    Int32 jdbaoji_2 = 0, jdbaoji_3 = 0, jdbaoji_4 = 0, jdbaoji_5 = 0;
    IdAmounts cost_2, cost_3, cost_4, cost_5;  // of reaching this level
    Int32 fanhuan = 0;                         // the share of it that the server pays back
    TABLE("HMgaijinCfg", id, fanhuan, cost_2, cost_3, cost_4, cost_5, gongji_2, gongji_3, gongji_4, gongji_5, hp_2,
          hp_3, hp_4, hp_5, sudu_2, sudu_3, sudu_4, sudu_5, jdgongji_2, jdgongji_3, jdgongji_4, jdgongji_5,
          jdmingzhong_2, jdmingzhong_3, jdmingzhong_4, jdmingzhong_5, jdbaoji_2, jdbaoji_3, jdbaoji_4, jdbaoji_5)

    const IdAmounts& cost(int quality) const {
        return quality <= 2 ? cost_2 : quality == 3 ? cost_3 : quality == 4 ? cost_4 : cost_5;
    }
};

/// A carrier on sale, by the id of its type.
struct HMshangchengCfg {
    Int64 id = 0;
    Int32 type = 0;       // the shelf of the shop, which need not be the carrier's own type
    Int32 zhihui_lv = 0;  // the role level that a buyer needs
    IdAmounts cost_item;
    Int32 order = 0;  // its place on the shelf
    TABLE("HMshangchengCfg", id, order, type, zhihui_lv, cost_item)
};

/// The weights of a carrier's power, by their number; under the id of fleet equipment, the factor on the fleet's
/// attack.
struct HMpingfenCfg {
    Int64 id = 0;
    Int32 value = 0;
    TABLE("HMpingfenCfg", id, value)
};

/// A piece of carrier equipment. Its id is an item id too.
struct HangMuSkillCfg {
    Int64 id = 0;
    String name;
    String desc;
    Int64 icon = 0;
    Int32 pinzhi = 0;    // quality
    Int32 leixing2 = 0;  // its kind: only the best of a kind takes effect
    IdAmounts shuxing;   // the attributes that it raises, and by how much
    TABLE("HangMuSkillCfg", id, name, desc, icon, pinzhi, leixing2, shuxing)
};

}  // namespace ovri
