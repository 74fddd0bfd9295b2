#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/diyModule/DiyGoodsCell.h"

namespace ovri {

/// A tab that no window has: what the manufacturing plant makes, under a banner.
class TeamWelfareLookPanel : public TabPage {
public:
    explicit TeamWelfareLookPanel(Borrowed<Node> window);
    void refresh() override;

private:
    Ref<ListOf<DiyGoodsCell, ZhiZGCgongnengCfg>> _goods;
};

}  // namespace ovri
