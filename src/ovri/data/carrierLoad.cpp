/*
 * Goes from a carrier's type to its skill and adds up the values of the skill's load effects, each
 * times the skill level, before dividing by FULL_RATE once.
 */
#include "ovri/data/carrierLoad.h"

#include "ovri/data/Rate.h"
#include "ovri/data/SkillTables.h"

namespace ovri {

double carrierLoadBonus(Int64 typeId, int level) {
    constexpr Int64 CARRIER_LOAD = 60;  // the effect of a skill
    auto* type = row<HangMuCfg>(typeId);
    auto* skill = type ? row<SkillCfg>(type->skill) : nullptr;
    // Covers both an unknown type and a type whose skill has no row.
    if (!skill) return 0;
    Int64 rate = 0;
    for (const auto [effect, value] : skill->xiaoguo) {
        if (effect == CARRIER_LOAD) rate += type->skillLevel(level) * value;
    }
    return static_cast<double>(rate) / FULL_RATE;
}

}  // namespace ovri
