#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/net/Proto/Bag.h"

namespace ovri {

/// Strengthens, modifies and advances one part. It is opened with an EquipStrengthData.
class EquipStrengthModule : public TabWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;

    /// The bag's record; none if the position is another part's, as that of a late reply may be.
    const ItemData* shownPartAt(UInt16 pos) const;
    /// Shows the part as the bag now holds it, if need be at the position of the reply, or closes if it has gone.
    void readBack(UInt16 pos);

    ItemData _part;
};

}  // namespace ovri
