#pragma once

#include "ovri/data/StoreTables.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// One good in the shop's list.
class StoreCell : public ListRow {
public:
    StoreCell();
    void show(const ShopCfg& good);

private:
    void buy() const;

    Ref<Price> _price = putAside<Price>();
    Int64 _id = 0;
};

}  // namespace ovri
