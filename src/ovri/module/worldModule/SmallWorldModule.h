#pragma once

#include "ovri/module/common/BaseWindow.h"
#include "ovri/module/worldModule/view/WorldChart.h"

namespace ovri {

/// The overview of the whole world, on which the player picks a place to look at.
class SmallWorldModule : public BaseWindow {
private:
    void initUI() override;
    void doLoad(const LoadData& data) override;

    void putLegend();
    void choose(Tile tile);

    Ref<WorldChart> _chart;
    Ref<Label> _place;
    Tile _chosen;
};

}  // namespace ovri
