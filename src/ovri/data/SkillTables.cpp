/*
 * Turns a skill's effects into the values in its description. effectText asks effectValue for each
 * effect, and both take the attribute's value type from valueTypeOf, so number and percent sign
 * agree.
 */
#include "ovri/data/SkillTables.h"

#include "engine/format.h"
#include "ovri/data/Rate.h"
#include "ovri/net/PlayerAttributes.h"

namespace ovri {

TABLE_KIND(SkillCfg)
TABLE_KIND(XinPianSkillCfg)

namespace {

using ValueType = ShuXingBiaoCfg::ValueType;

ValueType valueTypeOf(IdAmount effect) {
    auto* attribute = row<ShuXingBiaoCfg>(effect[0]);
    // An attribute without a row counts as Text, so effectValue gives nothing for it.
    return attribute ? attribute->valueType : ValueType::Text;
}

}  // namespace

String SkillCfg::iconPath() const {
    return join("icon/skills/", icon, ".png");
}

std::optional<double> effectValue(IdAmount effect, int level) {
    const double total = static_cast<double>(effect[1]) * level;
    switch (valueTypeOf(effect)) {
        case ValueType::Number: return total;
        case ValueType::Rate: return rateToPercent(total);
        default: return std::nullopt;
    }
}

String effectText(const SkillCfg& skill, int level) {
    std::vector<String> values;
    for (const IdAmount& effect : skill.xiaoguo) {
        const auto value = effectValue(effect, level);
        // A skipped effect adds no argument, so the values after it move up one place.
        if (value) values.emplace_back(shortest(*value) + (valueTypeOf(effect) == ValueType::Rate ? "%" : ""));
    }
    return format(skill.dec_1, std::vector<FormatArgument>(values.begin(), values.end())).value_or("");
}

}  // namespace ovri
