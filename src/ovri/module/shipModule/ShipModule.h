#pragma once

#include "ovri/module/common/BaseWindow.h"
#include "ovri/module/shipModule/ShipDetailUI.h"
#include "ovri/module/shipModule/ShipFleetUI.h"
#include "ovri/module/shipModule/ShipFormationUI.h"
#include "ovri/module/shipModule/ShipListUI.h"
#include "ovri/module/shipModule/ShipWeaponSelectPanel.h"

namespace ovri {

/// The carrier window: the berths, the portrait of the selected carrier, and its figures or its equipment.
class ShipModule : public BaseWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;

    void updateIndex(int index);
    void showView(Int32 view);
    void onUpgraded(const ShipUpgradeRsp& reply);
    void onMounted(const ShipAddWeaponRsp& reply);
    /// Empty unless that berth is the selected one.
    const ShipData* selectedIn(int index) const;

    int _index = 0;
    Ref<ShipListUI> _list;
    Ref<ShipDetailUI> _detail;
    Ref<ShipFleetUI> _fleet;
    Ref<ShipFormationUI> _formation;
    ShipWeaponSelectPanel _selectPanel;
};

}  // namespace ovri
