#pragma once

#include "ovri/module/common/Stepper.h"
#include "ovri/module/equipModule/EquipWorkPanel.h"

namespace ovri {

/// Raises a part's level, with a chance that memory items improve.
class EquipStrengthPanel : public EquipWorkPanel {
public:
    EquipStrengthPanel(Borrowed<Node> window, const ItemData& part);

    void refresh() override;

private:
    bool accepts(Int64 count) const;
    /// In percent, without the VIP's share.
    double rate() const;
    void showRate();

    double _baseRate = 0;  // in 1/10000
    double _vipShare = 0;  // in percent
    Ref<Text> _rate;
    Ref<Stepper> _stepper;
};

}  // namespace ovri
