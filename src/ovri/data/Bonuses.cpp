/*
 * Maps row numbers of the attribute table to the text keys of Bonuses, and reads such maps. Single
 * rows are tried first, then the runs in which hit points and attack alternate.
 */
#include "ovri/data/Bonuses.h"

#include "ovri/util/findBy.h"

namespace ovri {
namespace {

struct UnitEffect {
    Effect effect;
    std::string_view key;
};

constexpr UnitEffect UNIT_EFFECTS[] = {
    {Effect::Load, "zaizhong"},     {Effect::Hit, "mingzhong"},          {Effect::Dodge, "shanbi"},
    {Effect::Crit, "baoji"},        {Effect::CritResistance, "kangbao"}, {Effect::Pierce, "chuanci"},
    {Effect::Protection, "fanghu"}, {Effect::Burst, "baolie"},           {Effect::Toughness, "jianren"},
    {Effect::HitPoints, "hp"},      {Effect::Attack, "gongji"},
};

/// Runs of rows with hit points and attack in turn, for one category of units after the other: rates, then points.
constexpr Int64 CATEGORY_RUNS[] = {75, 171};
constexpr Int64 RUN_LENGTH = 8;

}  // namespace

// Looks up without inserting, so the map stays as it was.
double bonusOf(const Bonuses& bonuses, std::string_view key) {
    const auto found = bonuses.find(key);
    return found == bonuses.end() ? 0 : found->second;
}

std::string_view attributeKeyOf(Int64 effectId) {
    if (auto* found = findBy(UNIT_EFFECTS, &UnitEffect::effect, Effect(effectId))) return found->key;
    for (const Int64 first : CATEGORY_RUNS) {
        // With the run from 75 to 82, row 75 is an even offset and gives "hp", row 76 an odd one
        // and gives "gongji"; row 83 lies outside.
        if (effectId >= first && effectId < first + RUN_LENGTH) return (effectId - first) % 2 == 0 ? "hp" : "gongji";
    }
    return {};
}

bool countsInPoints(std::string_view key) {
    return key == "chuanci" || key == "fanghu";
}

}  // namespace ovri
