#pragma once

#include "ovri/module/common/BaseWindow.h"
#include "ovri/module/common/view/CostRows.h"
#include "ovri/module/common/view/SkillCell.h"
#include "ovri/module/shipModule/ShipPicture.h"
#include "ovri/module/shipModule/ShipProperty.h"

namespace ovri {

/// Raises a carrier's level. It is opened with the carrier's ShipData.
class ShipUpgradeModule : public BaseWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;

    void updateData(int index);
    void updateMaxState();
    void setSkillLabel(const HangMuCfg& type, int level);
    /// Empty at the top.
    std::optional<Cost> nextCost() const;
    void improve() const;

    int _index = 0;
    Ref<ShipPicture> _picture;
    Ref<ShipProperty> _property;
    Ref<ListRow> _skillRow;
    Ref<SkillCell> _skill;
    Ref<CostRows> _costs;
    Ref<Node> _topNotice, _link;
    Ref<Footer> _footer;
};

}  // namespace ovri
