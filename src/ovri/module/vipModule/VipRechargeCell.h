#pragma once

#include "ovri/data/VipTables.h"
#include "ovri/module/common/layout/ListRow.h"

namespace ovri {

/// One offer of the recharge window. A tap anywhere on it buys.
class VipRechargeCell : public ListRow {
public:
    explicit VipRechargeCell(double height);

    void updateDatas(const ChongZhiCfg& offer);

private:
    void onClickBtnBuy() const;
    Ref<Text> putAmount(const char* mark, double x);

    ChongZhiCfg _offer;
    Ref<Text> _award, _gift;
    Ref<Picture> _badge;
};

}  // namespace ovri
