#pragma once

#include "ovri/data/ProductionTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/ProductionQueue.h"

namespace ovri {

struct RepackState {
    ProductionQueue queue;
};

/// The queue of the refit factory. What is activated there stands in the armory's list, with the other factories';
/// the rules of an order are those of a ProductionLine.
class RepackManager : public Manager<RepackState> {
public:
    void reqRepackList();
    /// False while the last order has not been answered.
    bool reqRepackWeapon(UInt16 buildId, Int64 unitId, Int64 count);
    void reqCancelRepackList(UInt16 buildId, UInt32 index);
    void reqSpeedUpRepack(UInt16 buildId, UInt32 index);

    const std::vector<ProductionQueue::Entry>& getRepackList() const { return _state.queue.all(); }

    /// By the unit that comes of it.
    const UnitRecipe* getWeaponRepackCfgById(Int64 unitId) const { return row<GZGCshengchanCfg>(unitId); }
    UnitRecipes getWeaponRepackCfgArr() const { return refitRecipes(); }
    UnitRecipes getWeaponCfgByLeiXingAndSort(int category) const { return refitRecipes(category); }

private:
    void registerAll() override;
};

}  // namespace ovri
