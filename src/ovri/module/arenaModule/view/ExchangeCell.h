#pragma once

#include "ovri/data/ArenaTables.h"
#include "ovri/module/arenaModule/view/ScoreLabel.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// A good of the arena's exchange.
class ExchangeCell : public ListRow {
public:
    ExchangeCell();
    void show(const JJCDuiHuanCfg& good);

private:
    Int64 _goodId = 0;
    Ref<ScoreLabel> _price = putAside<ScoreLabel>();
};

}  // namespace ovri
