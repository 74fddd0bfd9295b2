#include "ovri/data/carrierMarch.h"

#include "ovri/data/Rate.h"
#include "ovri/data/SkillTables.h"
#include "ovri/data/generalGrowth.h"

namespace ovri {
namespace {

double skillBonus(const HangMuCfg& type, int level, ArmyRate wanted) {
    auto* skill = row<SkillCfg>(type.skill);
    Int64 rate = 0;
    for (const auto [effect, value] : skill ? skill->xiaoguo : IdAmounts()) {
        if (ArmyRate(effect) == wanted) rate += type.skillLevel(level) * value;
    }
    return static_cast<double>(rate) / FULL_RATE;
}

}  // namespace

double carrierLoadBonus(Int64 typeId, int level) {
    auto* type = row<HangMuCfg>(typeId);
    return type ? skillBonus(*type, level, ArmyRate::Load) : 0;
}

double carrierSpeedBonus(Int64 typeId, int level) {
    auto* type = row<HangMuCfg>(typeId);
    return type ? type->sudu * type->rate("sudu", level) / FULL_RATE + skillBonus(*type, level, ArmyRate::March) : 0;
}

}  // namespace ovri
