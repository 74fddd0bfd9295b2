#pragma once

#include "ovri/data/ProductionTables.h"
#include "ovri/manager/ProductionQueue.h"
#include "ovri/manager/VipManager.h"

namespace ovri {

/// How many entries a factory's queue holds, and the refit queue too.
int productionQueueSize();

/// How often the player's resources pay a cost, up to `cap`.
Int64 timesAffordable(const Cost& cost, Int64 cap);

/// The same for a recipe, which may also take units.
Int64 unitsAffordable(const UnitRecipe& recipe, Int64 cap);

/// An order as its request carries it.
KeyInt32 batchOf(Int64 unitId, Int64 count);

/// What one building makes of one category of units, by production or by refit: the rules that the two have in common.
/// It holds no state of the game. Positions count through recipes(), from 1.
struct ProductionLine {
    enum class State { Locked, CanActivate, Ready };

    Work work = Work::Production;
    Int32 buildId = 0;
    int category = 0;

    bool isRefit() const { return work == Work::Refit; }
    UnitRecipes recipes() const;
    /// Empty beyond either end.
    const UnitRecipe* recipeAt(int position) const;

    /// The levels that the player lacks, a line for each; empty when he has them. The line about the factory names it,
    /// unless `factoryKey` is another text for it.
    String unmetConditions(const UnitRecipe& recipe, std::string_view factoryKey = {}) const;
    bool meetsConditions(const UnitRecipe& recipe) const { return unmetConditions(recipe).empty(); }
    bool isActivated(const UnitRecipe& recipe) const;
    State stateOf(const UnitRecipe& recipe) const;
    /// The positions whose conditions are met.
    std::vector<int> getCanJiHuoList() const;
    /// The activated positions, in the order of their activation.
    std::vector<int> getJiHuoInfoByIndex() const;
    /// 0 when none is.
    int highestActivated() const;

    /// The largest order that the player's level allows and his stock pays for; it may be 0.
    Int64 mostAtOnce(const UnitRecipe& recipe) const;
    /// With all bonuses.
    Int64 secondsEach(const UnitRecipe& recipe) const;

    std::vector<ProductionQueue::Entry> queue() const;
    bool isFull() const { return std::ssize(queue()) >= productionQueueSize(); }
    /// With a full queue it says so, sends nothing and gives false.
    bool order(Int64 unitId, Int64 count) const;
};

}  // namespace ovri
