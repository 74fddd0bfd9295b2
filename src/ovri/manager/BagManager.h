#pragma once

#include <array>
#include <span>

#include "ovri/data/ItemTables.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Bag.h"

namespace ovri {

/// The stacks of a bag by their position.
using Stacks = std::map<UInt16, ItemData>;

struct BagState {
    Stacks base;
    Stacks equipment;  // worn parts too
    Stacks parts;
    std::array<std::vector<ItemData>, 4> baseTabs;
    std::array<std::vector<ItemData>, 3> equipmentTabs;
    int usableStacks = 0;
};

/// Looks items up, keeps the player's bags as the server reports them, and knows what using an item means.
class BagManager : public Manager<BagState> {
public:
    enum class Name { Coloured, Plain };
    enum Tab { ALL = 1, RESOURCES, GAINS, OTHERS };
    static constexpr Int16 BASE_BAG = 1;

    const DaoJbiaoCfg* getItemConfig(Int64 itemId) const { return row<DaoJbiaoCfg>(itemId); }
    const DaoJlibaoCfg* getItemPackage(Int64 itemId) const { return row<DaoJlibaoCfg>(itemId); }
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
    /// Worn parts too.
    const Stacks& getEquipBagData() const { return _state.equipment; }
    /// A stack of that item in the base bag.
    const ItemData* getItemData(Int64 itemId) const;
    const ItemData* getEquipDataByPos(UInt16 pos) const;
    /// Sorted by use, kind and id; items without a row stand last, and only under ALL. Empty for any other tab.
    const std::vector<ItemData>& getBaseBagItemsBySort(int tab) const;
    /// By a DaoJbiaoCfg::EquipmentTab, the best quality first. Empty for any other tab.
    const std::vector<ItemData>& getEquipBagData(int tab) const;
    /// How many stacks of the base bag can be used in place.
    int getBaseBagStackNum() const { return _state.usableStacks; }
    void insertBagAllItemds(std::span<const ItemData> stacks);

    /// What the use button does: it asks, opens a dialog or a screen, or uses the item at once.
    void toUseItem(const ItemData& stack);
    /// Uses one, or asks how many. Nothing if the stack has gone meanwhile.
    void toRequestUseItems(const ItemData& stack);
    /// The stack as it is now. Empty once it has gone, also when another item has taken its place.
    const ItemData* current(const ItemData& stack) const;

    void reqGetBagInfo();
    /// `index` is the chosen entry of a package, from 1.
    void reqUsingItems(Int16 bagType, UInt16 pos, UInt32 count, UInt16 index = 0);
    // With these two, a second tap while the answer is awaited spends nothing.
    void reqBagUseSmallHornReq(UInt32 itemId, const String& content);
    void reqBagUseRedpacketReq(UInt32 itemId, std::vector<Int64> receivers);
    /// Collects the items that the training camp has stored.
    void reqHunterPanelReq();

private:
    void registerAll() override;
    void onBags(const BagInfoRsp& reply);
    void onChange(const BagChangeNotify& push);
    void changeEquipment(std::span<const ItemData> changes);
    void sortBaseTabs();
    void sortEquipmentTab(int tab);

    void useLegionRelocation(const ItemData& stack);
    void useOrdinary(const DaoJbiaoCfg& item, const ItemData& stack);
};

}  // namespace ovri
