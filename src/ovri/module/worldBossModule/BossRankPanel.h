#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// Who has hurt the world boss most, and what the first place wins.
class BossRankPanel : public TabPage {
public:
    explicit BossRankPanel(Borrowed<Node> window);
    void refresh() override;

private:
    Ref<RankTable> _ranking;
};

}  // namespace ovri
