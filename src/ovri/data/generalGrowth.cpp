/*
 * Derives a general's costs and values from the level, quality and skill tables. Most lookups are
 * by the level or quality itself; skill steps use a key made of skill and level. A missing row
 * leads to an empty result or adds 0 instead of failing.
 */
#include "ovri/data/generalGrowth.h"

#include <algorithm>
#include <cmath>

#include "ovri/data/Rate.h"
#include "ovri/data/SkillTables.h"
#include "ovri/data/column.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

// Rounds up, which the added WHOLE - 1 does for amounts that are not negative: 333 at 10500 is
// 349.65 and gives 350.
Int64 shareOf(Int64 base, Int64 tenThousandths) {
    constexpr Int64 WHOLE = 10'000;
    return (base * tenThousandths + WHOLE - 1) / WHOLE;
}

}  // namespace

std::optional<IdAmount> generalLevelCost(int level) {
    const auto* reached = row<JunGuanShengJiCfg>(level);
    const auto* next = row<JunGuanShengJiCfg>(level + 1);
    if (!reached || !next || reached->xiaohao.empty() || next->xiaohao.empty()) return std::nullopt;
    // The item comes from the row of the present level, the amount from the row of the next.
    return IdAmount{reached->xiaohao[0][0], next->xiaohao[0][1]};
}

int highestGeneralQuality() {
    // The number of rows equals the highest quality only while the qualities run from 1 without
    // gaps.
    return static_cast<int>(rows<ShengPinCfg>().size());
}

IdAmounts generalQualityCost(const JunguanCfg& general, int quality) {
    const auto* grade = row<ShengPinCfg>(quality);
    if (!grade) return {};
    IdAmounts cost = grade->item;
    cost.push_back({general.shengpin_item, grade->item_num});
    return cost;
}

double generalAttribute(Int64 generalId, std::string_view key, int level, int quality) {
    // The rates of level and quality are added, not multiplied, so a missing row of one leaves the
    // other in force.
    const double rate = column(row<JunGuanShengJiCfg>(level), key) + column(row<ShengPinCfg>(quality), key);
    return std::ceil(column(row<JunguanCfg>(generalId), key) * rate / FULL_RATE);
}

Int64 troopsOfQuality(const JunguanCfg& general, int quality) {
    const auto* grade = row<ShengPinCfg>(quality);
    return grade ? shareOf(general.daibing, grade->daibing) : 0;
}

Int64 prosperityOfQuality(const JunguanCfg& general, int quality) {
    const auto* grade = row<ShengPinCfg>(quality);
    return grade ? shareOf(general.fanrongdu, grade->fanrongdu) : 0;
}

Int64 strategyRate(const GeneralInfo& general, ArmyRate rate) {
    constexpr int STRATEGY = 4;  // its slot
    const auto* person = row<JunguanCfg>(general.id);
    const auto* strategy = person ? row<SkillCfg>(person->skill_zhanlve) : nullptr;
    const auto* learnt = findBy(general.skill, &KeyUInt16::key, STRATEGY);
    if (!strategy || !learnt || strategy->xiaoguo.empty()) return 0;
    // Only the first effect of the strategy counts; a second one would be ignored here.
    const auto [attribute, perLevel] = strategy->xiaoguo.front();
    return ArmyRate(attribute) == rate ? perLevel * learnt->value : 0;
}

const JinengShengjiCfg* skillStep(Int64 skillId, int level) {
    constexpr int KEYS_A_SKILL = 100;
    // The clamp keeps the key inside the skill's own block: skill 12 has keys 1201 to 1299. The
    // search only goes down, so level 15 of a skill whose rows end at 1210 gives row 1210.
    for (level = std::clamp(level, 1, KEYS_A_SKILL - 1); level >= 1; --level) {
        if (const auto* step = row<JinengShengjiCfg>(skillId * KEYS_A_SKILL + level)) return step;
    }
    return nullptr;
}

}  // namespace ovri
