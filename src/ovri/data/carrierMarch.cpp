#include "ovri/data/carrierMarch.h"

#include "ovri/data/Rate.h"
#include "ovri/data/SkillTables.h"

namespace ovri {
namespace {

constexpr Int64 MARCH_SPEED = 38, CARRIER_LOAD = 60;  // effects of a skill

double skillBonus(const HangMuCfg& type, int level, Int64 wanted) {
    auto* skill = row<SkillCfg>(type.skill);
    Int64 rate = 0;
    for (const auto [effect, value] : skill ? skill->xiaoguo : IdAmounts()) {
        if (effect == wanted) rate += type.skillLevel(level) * value;
    }
    return static_cast<double>(rate) / FULL_RATE;
}

}  // namespace

double carrierLoadBonus(Int64 typeId, int level) {
    auto* type = row<HangMuCfg>(typeId);
    return type ? skillBonus(*type, level, CARRIER_LOAD) : 0;
}

double carrierSpeedBonus(Int64 typeId, int level) {
    auto* type = row<HangMuCfg>(typeId);
    return type ? type->sudu * type->rate("sudu", level) / FULL_RATE + skillBonus(*type, level, MARCH_SPEED) : 0;
}

}  // namespace ovri
