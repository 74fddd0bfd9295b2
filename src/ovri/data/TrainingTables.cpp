/*
 * Works out attacks, costs and unlocking in the training camp from its tables and the skill and
 * talent lists that callers pass in. Nothing is kept between calls.
 */
#include "ovri/data/TrainingTables.h"

#include <cmath>

#include "engine/format.h"
#include "ovri/util/findBy.h"

namespace ovri {

TABLE_KIND(XunLianYingCfg)
TABLE_KIND(XunLianYing_MonsterCfg)
TABLE_KIND(XunLianYing_JiNengCfg)
TABLE_KIND(XunLianYing_JiNengShengJiCfg)
TABLE_KIND(TianFuCfg)

String XunLianYing_JiNengCfg::iconPath() const {
    return join("icon/skills/", icon_id, ".png");
}

std::optional<Int64> XunLianYing_JiNengCfg::costAfter(int level) const {
    // The cost stands in the row of the level to be reached: from level 4, row 5 is read.
    const auto* next = row<XunLianYing_JiNengShengJiCfg>(level + 1);
    if (!next) return std::nullopt;
    // Rounded up to whole units: a factor of 1.5 on a cost of 5 gives 8.
    return static_cast<Int64>(std::ceil(xiaohao_xishu * static_cast<double>(next->xiaohao)));
}

std::optional<int> XunLianYing_JiNengCfg::levelFor(Int64 talentId) const {
    for (const auto& [level, talent] : tianfu) {
        if (talent == talentId) return static_cast<int>(level);
    }
    return std::nullopt;
}

String TianFuCfg::iconPath() const {
    return join("icon/skills/", icon_id, ".png");
}

CampAttacks campAttacks(const std::vector<KeyUInt16>& skills, const std::vector<UInt16>& talents) {
    CampAttacks attacks;
    for (const auto& [id, level] : skills) {
        const auto* skill = row<XunLianYing_JiNengCfg>(id);
        const auto* reached = row<XunLianYing_JiNengShengJiCfg>(level);
        // A skill or level without a row adds nothing.
        if (!skill || !reached) continue;
        // Each skill is rounded up by itself, so two bonuses of 1.5 add 4, not 3.
        const double added = std::ceil(skill->gongji_xishu * static_cast<double>(reached->gongji));
        (id == XunLianYing_JiNengCfg::DRONE ? attacks.adjutant : attacks.commander) += static_cast<Int64>(added);
    }
    for (const UInt16 id : talents) {
        // Talents add their attack unscaled; ids up to 5 go to the adjutant.
        if (const auto* talent = row<TianFuCfg>(id))
            (id <= TianFuCfg::LAST_OF_DRONE ? attacks.adjutant : attacks.commander) += talent->gongji;
    }
    return attacks;
}

int campSkillLevel(const std::vector<KeyUInt16>& skills, Int64 skillId) {
    const auto* skill = findBy(skills, &KeyUInt16::key, skillId);
    return skill ? skill->value : 0;
}

bool isOpen(const XunLianYing_JiNengCfg& skill, const std::vector<KeyUInt16>& skills) {
    // An empty list passes, so a skill without prerequisites is open from the start.
    return std::ranges::all_of(skill.qianzhiskill,
                               [&](const IdAmount& needs) { return campSkillLevel(skills, needs[0]) >= needs[1]; });
}

}  // namespace ovri
