#pragma once

#include "ovri/module/common/layout/kit.h"
#include "ovri/net/Proto/Bag.h"

namespace ovri {

/// One stack in the bag's list.
class BagCell : public ListRow {
public:
    BagCell();
    void show(const ItemData& stack);

private:
    ItemData _stack;
};

}  // namespace ovri
