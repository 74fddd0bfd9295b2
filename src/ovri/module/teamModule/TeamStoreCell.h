#pragma once

#include "ovri/data/TeamTables.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// Goods of the legion's store, with their price and limits, or the level that the legion still lacks for them.
class TeamStoreCell : public ListRow {
public:
    TeamStoreCell();

    void show(Int32 goodsId);

private:
    void onClickBtnBuy() const;

    Int32 _cfgKey = 0;
    Ref<Text> _price, _stock, _level;
};

}  // namespace ovri
