#pragma once

#include "ovri/module/cityBattleModule/view/DetailRewardCell.h"
#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// What the places of the merit ranking win, with the names of the last war's first three.
class DetailRewardsPanel : public TabPage {
public:
    explicit DetailRewardsPanel(Borrowed<Node> window);

    void refresh() override { _bands->reload(Keep::Place); }

private:
    void registerAll() override;

    Ref<ListOf<DetailRewardCell, PaiHangJiangLiCfg>> _bands;
};

}  // namespace ovri
