#pragma once

#include <optional>

#include "ovri/data/GeneralTables.h"
#include "ovri/data/IdAmount.h"
#include "ovri/net/Proto/General.h"

// What the next level, quality and skill level of a general cost.

namespace ovri {

/// Nothing at the highest level.
std::optional<IdAmount> generalLevelCost(int level);
int highestGeneralQuality();
/// For reaching that quality; his own file comes last. Empty for a quality without a row.
IdAmounts generalQualityCost(const JunguanCfg& general, int quality);
/// One of the GENERAL_ATTRIBUTES as he has it at that level and quality, in 1/10000.
double generalAttribute(Int64 generalId, std::string_view key, int level, int quality);
/// The troops that he adds to each slot of an army, and the prosperity that a civil general adds.
Int64 troopsOfQuality(const JunguanCfg& general, int quality);
Int64 prosperityOfQuality(const JunguanCfg& general, int quality);
/// What a strategy may raise for a whole army, as rows of the attribute table.
enum class ArmyRate : Int64 { March = 38, Load = 60 };
/// What his strategy adds to it, in 1/10000.
Int64 strategyRate(const GeneralInfo& general, ArmyRate rate);
/// The row that leads to a level, or to the nearest that the skill has. Empty for a skill without rows.
const JinengShengjiCfg* skillStep(Int64 skillId, int level);

}  // namespace ovri
