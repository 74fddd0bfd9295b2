/*
 * Adds up what the role and a carrier give to one attribute of a unit. The key leads to a
 * RaisedAttribute, which with the unit's category makes the name of the role's column; the rate
 * and the points are read from columns named after it.
 */
#include "ovri/data/unitBonus.h"

#include <cmath>

#include "engine/format.h"
#include "ovri/data/Rate.h"
#include "ovri/data/UnitTables.h"
#include "ovri/data/column.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

constexpr RaisedAttribute ATTRIBUTES[] = {
    {"gongji", "GJ", true},     {"hp", "XL", true},         {"zaizhong", "zaiZhong"},     {"mingzhong", "mingZhong"},
    {"shanbi", "shanBi"},       {"baoji", "baoJi"},         {"kangbao", "kangBao"},       {"chuanci", "CiChuan", true},
    {"fanghu", "FangYu", true}, {"baolie", "BaoLie", true}, {"jianren", "JianRen", true},
};

}  // namespace

String RaisedAttribute::nameFor(int category) const {
    constexpr std::string_view CATEGORIES[] = {"tanKe", "shiBing", "zhiShengJi", "daoDanChe"};
    if (!byCategory) return String(ofRole);
    // A category out of range takes the nearest end: 0 counts as 1, and 7 as 4. For "gongji" in
    // category 1 the parts are "tanKe" and "GJ".
    return join(CATEGORIES[std::clamp<int>(category, 1, std::size(CATEGORIES)) - 1], ofRole);
}

std::span<const RaisedAttribute> raisedAttributes() {
    return ATTRIBUTES;
}

double unitBonus(const PlayerData& role, const WuQiCfg& unit, std::string_view key, const Bonuses& carrier) {
    const auto* attribute = findBy(ATTRIBUTES, &RaisedAttribute::key, key);
    if (!attribute) return 0;
    const String name = attribute->nameFor(unit.leixing);
    const double base = column(&role, name);
    // The carrier's bonus joins the rate for gongji and hp, and the flat points for the others,
    // where a value not counted in points is first multiplied by 100.
    double rate = column(&role, join(name, "Rate")), points = column(&role, join(name, "JF"));
    (key == "gongji" || key == "hp" ? rate : points) += bonusOf(carrier, key) * (countsInPoints(key) ? 1 : 100);
    // Without a rate the role's base is added as it is. With one, it applies to unit and base
    // together, rounded to the nearest whole: 1000 and 200 at a quarter of FULL_RATE give 300.
    return points + (rate == 0 ? base : std::floor((column(&unit, key) + base) * rate / FULL_RATE + 0.5));
}

}  // namespace ovri
