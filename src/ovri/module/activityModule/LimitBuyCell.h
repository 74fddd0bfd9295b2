#pragma once

#include "ovri/data/ActivityRewardTables.h"
#include "ovri/module/common/layout/ListRow.h"

namespace ovri {

/// A good of the limited sale.
class LimitBuyCell : public ListRow {
public:
    LimitBuyCell(const Act_12004Cfg& good, double width);

    /// It can be bought only once this is known.
    void setBought(Int64 count);

private:
    void onClickCollect() const;
    Int64 itemId() const { return _good.purchase.empty() ? 0 : _good.purchase.front(); }

    Act_12004Cfg _good;
    Ref<Text> _count;
};

}  // namespace ovri
