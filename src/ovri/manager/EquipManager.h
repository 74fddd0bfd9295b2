#pragma once

#include "ovri/data/Bonuses.h"
#include "ovri/data/EquipTables.h"
#include "ovri/data/partValues.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Bag.h"

namespace ovri {

enum class PartOperation : UInt8 { Compose = 1, Decompose };

/// The data of EQUIP_BATCH.
struct EquipBatch {
    PartOperation opType = PartOperation::Compose;
    int itemType = 0;  // the tab of the equipment bag; none for composing
    FIELDS(opType, itemType)
};

/// The data of EQUIP_PREVIEW: one stack by its position, or all that is stored of some qualities.
struct EquipPreview {
    PartOperation opType = PartOperation::Compose;
    int itemType = 0;
    UInt16 pos = 0;
    std::vector<Int16> colorList;
    UInt32 count = 1;
    FIELDS(opType, itemType, pos, colorList, count)
};

struct EquipState {
    int maxCapacity = 100;
};

/// What weapon parts are worth, and what can be done with them. The parts themselves lie in the equipment bag. Ids and
/// levels may come from other players.
class EquipManager : public Manager<EquipState> {
public:
    // While one of these awaits its answer, a second tap does nothing.
    void reqStrengthEquip(UInt16 pos, UInt16 costNum = 0);
    void reqDiyEquip(UInt16 pos, bool protect);
    void reqAdvanceEquip(UInt16 pos);
    void reqExpandEquipBag();

    bool reqComposeEquip(UInt16 pos, std::vector<Int16> colours = {}, bool useUniversal = false);
    bool reqDecomposeEquip(UInt16 pos, std::vector<Int16> colours, int equipType, UInt32 count);
    /// A stored part is put on, a worn one is taken off.
    bool reqWearEquip(UInt16 pos);

    const PeiJianCfg* getEquipCfg(Int64 id) const { return row<PeiJianCfg>(id); }
    const PJsuipianCfg* getEquipChipCfg(Int64 id) const { return row<PJsuipianCfg>(id); }
    const PJqianghuaCfg* getStrengthCfg(int level) const { return row<PJqianghuaCfg>(level); }
    const PJgaizaoCfg* getDiyCfg(int diy) const { return row<PJgaizaoCfg>(diy); }
    const PJjinjieCfg* getAdvanceCfg(Int64 itemId) const { return row<PJjinjieCfg>(itemId); }
    const PJtongyongCfg& getCommonCfg() const { return partSettings(); }

    /// Of the equipment bag.
    int getMaxCapacity() const { return _state.maxCapacity; }
    void setMaxCapacity(int places) { _state.maxCapacity = places; }
    bool isMax() const { return getMaxCapacity() >= getCommonCfg().max; }
    std::array<Int64, 2> getExpandCost() const { return getCommonCfg().addgezi_cost; }
    /// What is not worn of one tab of the equipment bag.
    std::vector<ItemData> stored(int tab) const;

    Int64 getUniversalNum() const;
    Int64 getDiyPaperNum() const;
    Int64 getMemoryNum() const;

    double getRealValue(int level, int diy, double value, int color, bool isPer) const {
        return realPartValue(level, diy, value, color, isPer);
    }
    double getPower(Int64 itemId, int level, int diy) const { return partPower(itemId, diy, level); }
    /// The texts of all its values.
    String getEquipPropertyStr(Int64 itemId, int diy, int level) const;
    IdAmounts getReturnItems(int color, int diy, int level) const { return partRefund(color, diy, level); }
    void addToProperty(const ItemData& part, Bonuses& sums) const;
    /// Of all the parts that a category of units wears.
    Bonuses getAddProperty(int category) const;
    /// What composing or decomposing would bring, the best quality first.
    IdAmounts yieldOf(const EquipPreview& work) const;

    /// Quality first, then the work put into it. Of two equal parts the worn one wins.
    bool isBetter(const ItemData& part, const ItemData& other) const;
    /// For the bag, when parts have changed: announces that others may be the best now.
    void checkBetterEquip() const;
    /// The best part for a slot, worn or stored.
    std::optional<ItemData> getDetailBetterEquips(int category, int slot) const;
    /// How many of a category's best parts lie in store; and of all categories.
    std::map<int, Int64> getBetterEquips() const;
    Int64 getBetterNum() const;

private:
    void registerAll() override;
    /// By category and slot.
    std::map<int, std::map<int, ItemData>> bestParts() const;
};

/// "0.25%", or "19".
String partAmountText(std::string_view key, double amount);
/// "生命 +0.25%  "
String partValueText(const PartValue& value);

}  // namespace ovri
