/*
 * Works out what a carrier adds to its army's march: load from the effects of its skill, speed
 * from its own sudu scaled by level.
 */
#include "ovri/data/carrierMarch.h"

#include "ovri/data/Rate.h"
#include "ovri/data/SkillTables.h"
#include "ovri/data/generalGrowth.h"

namespace ovri {

double carrierLoadBonus(Int64 typeId, int level) {
    auto* type = row<HangMuCfg>(typeId);
    auto* skill = type ? row<SkillCfg>(type->skill) : nullptr;
    if (!skill) return 0;
    Int64 rate = 0;
    for (const auto [effect, value] : skill->xiaoguo) {
        // An effect id that is no ArmyRate is still a valid value of the enum and simply matches
        // nothing.
        if (ArmyRate(effect) == ArmyRate::Load) rate += type->skillLevel(level) * value;
    }
    return static_cast<double>(rate) / FULL_RATE;
}

double carrierSpeedBonus(Int64 typeId, int level) {
    auto* type = row<HangMuCfg>(typeId);
    return type ? type->sudu * type->rate("sudu", level) / FULL_RATE : 0;
}

}  // namespace ovri
