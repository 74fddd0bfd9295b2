#pragma once

#include "engine/tables.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

/// A skill of any owner. Its id begins with 61 for the commander's active skills, 62 for chips, 63 for technologies,
/// 64 for carriers and 65 for generals. The owner keeps its level.
struct SkillCfg {
    static constexpr Int32 ACTIVE = 1;

    Int64 id = 0;
    String name;
    String dec;    // what each level gives
    String dec_1;  // rich text with one "%s" for each effect
    Int64 icon = 0;
    Int32 type = 0;
    Int32 lv_max = 0;
    Int32 time = 0;       // seconds between two uses of an active skill
    IdAmounts xiaoguo;    // the attributes that it raises, and by how much a level
    IdAmounts show_buff;  // for each level of an active skill, the buff that it grants
    Int32 num_xianzhi = 0, weizhi_xianzhi = 0, wuqi_xianzhi = 0;  // limits of its use, which no skill has
    std::vector<Int64> zhuzha_xianzhi;                            // the same
    TABLE("SkillCfg", id, name, dec, dec_1, icon, type, lv_max, time, xiaoguo, show_buff, num_xianzhi, weizhi_xianzhi,
          wuqi_xianzhi, zhuzha_xianzhi)

    String iconPath() const;
};

/// What an effect comes to at a level: a number, or for a rate the percent. Nothing for an attribute without a number.
std::optional<double> effectValue(IdAmount effect, int level);
/// The skill's `dec_1` with the values of that level in it: "15", "4.5%".
String effectText(const SkillCfg& skill, int level);

/// A chip, by the id of the skill that it gives.
struct XinPianSkillCfg {
    static constexpr Int32 COMMON = 0, OPENS_AURAS = 1, OPENS_COUNTER = 2;
    static constexpr Int32 ACTIVE_SKILLS = 5, CATEGORIES = 6;

    Int64 id = 0;
    Int32 type = 0;          // COMMON has no pieces; 1 to 4 a category of units; 5 an active skill
    Int32 kaiqileixing = 0;  // what completing it opens: 1 the auras, 2 the counter bonus
    IdAmounts newcost;       // the items that are its four pieces
    IdAmounts newshuxing;    // the attribute that each piece raises, and by how much
    String name;
    String jihuoname, iconUrl, activeDesc;  // name, picture and description of what completing it opens
    TABLE("XinPianSkillCfg", id, type, kaiqileixing, newcost, newshuxing, name, jihuoname, iconUrl, activeDesc)
};

}  // namespace ovri
