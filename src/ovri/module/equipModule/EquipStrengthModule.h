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

    /// Shows the part as the bag now holds it, or closes if it has gone.
    void readBack(UInt16 pos);

    ItemData _part;
};

}  // namespace ovri
