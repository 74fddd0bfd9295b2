/*
 * Works out what one building can make, by production or by refit, and whether the player may
 * order it. Recipes come from the tables for the line's category; levels, stock, activation and
 * the running queue are read from the managers afresh on each call, so answers are never out of
 * date but are worked out again each time. An order is checked here only for room in the queue;
 * levels, activation and stock are for the caller to check first, through stateOf() and
 * mostAtOnce().
 */
#include "ovri/manager/ProductionLine.h"

#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/RepackManager.h"
#include "ovri/manager/Requirement.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/language.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

// This is a view into the ArmoryManager's own list, not a copy, so use it at once and don't keep
// it across a change of that list. A building without an entry gives an empty span.
std::span<const Int64> activatedIn(Int32 buildId) {
    auto* building = findBy(the<ArmoryManager>().getWeaponJiHuoInfo(), &ProducerActiveInfo::id, buildId);
    return building ? std::span(building->activeList) : std::span<const Int64>();
}

}  // namespace

int productionQueueSize() {
    auto* level = the<RoleManager>().getRoleUpLevelCfg();
    return (level ? level->shengChanDL : 0) + the<VipManager>().privilege(&VIPdengjiCfg::Gongneng_1);
}

// Each resource allows its stock divided by its price, rounded down, and the scarcest one decides.
// With 1000 iron at 300 and 120 gem at 50, a cap of 10 becomes 3 and then 2. Levels are skipped
// because they are not used up. The divisor is above 0, since requirementsOf() drops named values
// that are not.
Int64 timesAffordable(const Cost& cost, Int64 cap) {
    for (const Requirement& need : requirementsOf(cost)) {
        if (need.type == Requirement::Type::Named && !need.isLevel()) cap = std::min(cap, need.owned() / need.value);
    }
    return std::max<Int64>(cap, 0);
}

KeyInt32 batchOf(Int64 unitId, Int64 count) {
    return {static_cast<Int32>(unitId), static_cast<Int32>(count)};
}

UnitRecipes ProductionLine::recipes() const {
    return isRefit() ? refitRecipes(category) : productionRecipes(category);
}

const UnitRecipe* ProductionLine::recipeAt(int position) const {
    const UnitRecipes all = recipes();
    return position >= 1 && position <= std::ssize(all) ? all[position - 1] : nullptr;
}

String ProductionLine::unmetConditions(const UnitRecipe& recipe, std::string_view factoryKey) const {
    String text;
    // A refit is measured against the factory that belongs to the recipe's type, production
    // against the line's own building.
    if (the<BuildManager>().levelOf(isRefit() ? factoryOf(recipe.type) : buildId) < recipe.lv_2)
        text = factoryKey.empty() ? getLang(join("repack_condition", recipe.type), recipe.lv_2)
                                  : getLang(factoryKey, recipe.lv_2);
    if (the<RoleManager>().getLevel() < recipe.lv_1)
        text += (text.empty() ? "" : "\n") + getLang("armory_condition1", recipe.lv_1);
    return text;
}

bool ProductionLine::isActivated(const UnitRecipe& recipe) const {
    return std::ranges::count(activatedIn(buildId), recipe.id) > 0;
}

// Levels are tested before activation, so an activated recipe whose levels are not met still
// counts as Locked.
ProductionLine::State ProductionLine::stateOf(const UnitRecipe& recipe) const {
    if (!meetsConditions(recipe)) return State::Locked;
    return isActivated(recipe) ? State::Ready : State::CanActivate;
}

std::vector<int> ProductionLine::getCanJiHuoList() const {
    std::vector<int> positions;
    for (int position = 1; const UnitRecipe* recipe : recipes()) {
        if (meetsConditions(*recipe)) positions.push_back(position);
        // Positions count skipped recipes too: if only the first and third are met, the result is
        // 1 and 3.
        ++position;
    }
    return positions;
}

std::vector<int> ProductionLine::getJiHuoInfoByIndex() const {
    const UnitRecipes all = recipes();
    std::vector<int> positions;
    for (const Int64 unitId : activatedIn(buildId)) {
        // The building's list may hold units of other categories; those have no recipe here and
        // are left out.
        if (auto* found = findBy(all, &UnitRecipe::id, unitId))
            positions.push_back(static_cast<int>(found - all.data()) + 1);
    }
    return positions;
}

int ProductionLine::highestActivated() const {
    const std::vector<int> positions = getJiHuoInfoByIndex();
    return positions.empty() ? 0 : std::ranges::max(positions);
}

Int64 ProductionLine::mostAtOnce(const UnitRecipe& recipe) const {
    return unitsAffordable(recipe, batchLimit(the<RoleManager>().getLevel()));
}

Int64 unitsAffordable(const UnitRecipe& recipe, Int64 cap) {
    Int64 most = timesAffordable(recipe, cap);
    // An amount of 0 is treated as 1, which keeps the division valid.
    for (const auto& [source, each] : recipe.weapon_cost)
        most = std::min(most, the<ArmoryManager>().owned(source) / std::max<Int64>(each, 1));
    return most;
}

Int64 ProductionLine::secondsEach(const UnitRecipe& recipe) const {
    const auto& base = the<BuildManager>();
    auto* level = base.getBuildCostCfg(base.typeOf(buildId), base.levelOf(buildId));
    return getRealNeedTime(recipe.time, work, level ? level->speed_percent : 0);
}

std::vector<ProductionQueue::Entry> ProductionLine::queue() const {
    return isRefit() ? the<RepackManager>().getRepackList() : the<ArmoryManager>().getProduceUnitsByBuildId(buildId);
}

bool ProductionLine::order(Int64 unitId, Int64 count) const {
    if (isFull()) {
        const char* full = isRefit() ? "repack_list_full" : "armory_produce_list_full";
        showKey(the<VipManager>().isMyVipMax() ? full : "armory_get_more");
        return false;
    }
    return isRefit() ? the<RepackManager>().reqRepackWeapon(buildId, unitId, count)
                     : the<ArmoryManager>().reqProduceWeapon(buildId, unitId, count);
}

}  // namespace ovri
