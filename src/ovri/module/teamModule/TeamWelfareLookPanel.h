#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/diyModule/DiyGoodsCell.h"

namespace ovri {

/// What the manufacturing plant makes, under a banner. No window has such a tab yet.
class TeamWelfareLookPanel : public TabPage {
public:
    explicit TeamWelfareLookPanel(Borrowed<Node> window);
    void refresh() override;

private:
    Ref<ListOf<DiyGoodsCell, ZhiZGCgongnengCfg>> _goods;
};

}  // namespace ovri
