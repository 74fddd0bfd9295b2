#pragma once

#include "ovri/data/ItemTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Bag.h"

namespace ovri {

/// The stacks of a bag by their position.
using Stacks = std::map<UInt16, ItemData>;

struct BagState {
    Stacks base;
    Stacks equipment;  // worn parts too
};

/// Looks items up, and keeps the player's bags as the server reports them.
class BagManager : public Manager<BagState> {
public:
    enum class Name { Coloured, Plain };

    void reqGetBagInfo();

    const DaoJbiaoCfg* getItemConfig(Int64 itemId) const { return row<DaoJbiaoCfg>(itemId); }
    /// "name[postfix]", as rich text in the colour of its quality unless plain. Empty for an id without a row.
    String getItemName(Int64 itemId, Name form = Name::Coloured) const;
    /// Units have a folder of their own. Empty for an id without a row.
    String getItemIconPath(Int64 itemId) const;

    /// Gems, iron, oil, electric ore and silicon; not gold.
    bool isBaseResource(Int64 itemId) const;
    /// A base resource counts what the role has, anything else the stacks of the base bag.
    Int64 getBaseItemAmount(Int64 itemId) const;
    Int64 getEquipAmount(Int64 itemId) const;
    /// What the player could pay of any item, from wherever it is kept; gold included.
    Int64 owned(Int64 itemId) const;

    const Stacks& getBaseBagData() const { return _state.base; }
    const Stacks& getEquipBagData() const { return _state.equipment; }
    /// How many stacks of the base bag can be used in place.
    int getBaseBagStackNum() const;

private:
    void registerAll() override;
    void onChange(const BagChangeNotify& push);
};

}  // namespace ovri
