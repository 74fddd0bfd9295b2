#pragma once

#include "ovri/module/cityBattleModule/view/CityListCell.h"
#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// All cities and who holds them.
class CityListPanel : public TabPage {
public:
    explicit CityListPanel(Borrowed<Node> window);

    void refresh() override { _cities->reload(Keep::Place); }

private:
    Ref<ListOf<CityListCell, Int64>> _cities;
};

}  // namespace ovri
