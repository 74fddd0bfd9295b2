/*
 * Turns a cost into a flat list of requirements and compares each with what the player has. The
 * type of a requirement decides which manager is asked for the owned amount, and missing() gathers
 * the positive shortfalls by key. Nothing is cached or spent, so results hold only for the moment
 * of the call.
 */
#include "ovri/manager/Requirement.h"

#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/Resources.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/util/Amounts.h"

namespace ovri {
namespace {

using Type = Requirement::Type;

// The four level keys are answered by their managers; any other key is taken for a resource. A new
// level key therefore needs a line here as well as a place in BUILD_COSTS.
Int64 ownedByName(std::string_view key) {
    if (key == "lv_zhihuiguan") return the<RoleManager>().getLevel();
    if (key == "lv_shiyanshi") return the<RoleManager>().record().shengWangLv;
    if (key == "lv_zhihui") return the<BuildManager>().getControlCenterLv();
    if (key == "lv_yjs") return the<BuildManager>().levelOf(GameDef::BUILDING_RESEARCH);
    return getPropertyByCost(key);
}

}  // namespace

Int64 Requirement::id() const {
    return getItemId(key).value_or(0);
}

bool Requirement::isLevel() const {
    return type == Type::Skill || std::ranges::count(BUILD_COSTS, key) > 0;
}

Int64 Requirement::owned() const {
    switch (type) {
        case Type::Named: return ownedByName(key);
        case Type::Item: return the<BagManager>().owned(id());
        case Type::Unit: return the<ArmoryManager>().owned(id());
        case Type::Skill: return the<CommanderManager>().getChipSkillLv(id());
    }
    return 0;
}

Int64 Requirement::shortfall() const {
    // With 500 needed and 320 owned this gives 180; with 700 owned the difference is -200 and
    // becomes 0.
    return std::max<Int64>(cappedDifference(value, owned()), 0);
}

std::vector<Requirement> requirementsOf(const Cost& cost) {
    std::vector<Requirement> all;
    const auto addNamed = [&](std::span<const std::string_view> keys) {
        for (const std::string_view key : keys) {
            // The value is looked up by the key's text, so each key in the two lists must be the
            // name of a field of the cost.
            const Int64 value = FieldRef::reading(cost).field(key)->integer();
            if (value > 0) all.push_back({Type::Named, String(key), value});
        }
    };
    const auto addList = [&](Type type, const IdAmounts& list) {
        for (const auto [id, amount] : list) all.push_back({type, std::to_string(id), amount});
    };
    // The order of these calls is the order in which requirements are shown, with levels first and
    // resources last.
    addNamed(BUILD_COSTS);
    addList(Type::Unit, cost.weapon_cost);
    addList(Type::Skill, cost.skill_cost);
    addList(Type::Item, cost.item_cost);
    addNamed(PROP_COSTS);
    return all;
}

NotEnough missing(const Cost& cost) {
    NotEnough lacking;
    for (const Requirement& need : requirementsOf(cost)) {
        // A shortfall of 0 counts as false, so requirements that are met leave no entry.
        if (const Int64 shortfall = need.shortfall()) lacking[need.key] = {need.type, shortfall};
    }
    return lacking;
}

}  // namespace ovri
