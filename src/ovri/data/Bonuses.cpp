#include "ovri/data/Bonuses.h"

#include <algorithm>

namespace ovri {
namespace {

struct Effect {
    Int64 id;
    std::string_view key;
};

constexpr Effect EFFECTS[] = {
    {59, "zaizhong"},
    {61, "mingzhong"},
    {63, "shanbi"},
    {65, "baoji"},
    {67, "kangbao"},
    {71, "chuanci"},
    {72, "fanghu"},
    {73, "baolie"},
    {74, "jianren"},
    {135, "hp"},
    {136, "gongji"},
    // Rates, then points, for one category of units each
    {75, "hp"},
    {76, "gongji"},
    {77, "hp"},
    {78, "gongji"},
    {79, "hp"},
    {80, "gongji"},
    {81, "hp"},
    {82, "gongji"},
    {171, "hp"},
    {172, "gongji"},
    {173, "hp"},
    {174, "gongji"},
    {175, "hp"},
    {176, "gongji"},
    {177, "hp"},
    {178, "gongji"},
};

}  // namespace

double bonusOf(const Bonuses& bonuses, std::string_view key) {
    const auto found = bonuses.find(key);
    return found == bonuses.end() ? 0 : found->second;
}

std::string_view attributeKeyOf(Int64 effectId) {
    const auto found = std::ranges::find(EFFECTS, effectId, &Effect::id);
    return found == std::end(EFFECTS) ? std::string_view() : found->key;
}

bool countsInPoints(std::string_view key) {
    return key == "chuanci" || key == "fanghu";
}

}  // namespace ovri
