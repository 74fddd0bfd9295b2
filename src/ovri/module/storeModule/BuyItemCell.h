#pragma once

#include "ovri/module/common/layout/ListRow.h"

namespace ovri {

/// The good that is about to be bought. A tap on its icon opens the tooltip.
class BuyItemCell : public ListRow {
public:
    struct Options {
        Int64 itemId = 0;
        PLACE
    };

    explicit BuyItemCell(const Options& options);
};

}  // namespace ovri
