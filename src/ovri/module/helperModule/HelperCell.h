#pragma once

#include "ovri/module/common/layout/ListRow.h"

namespace ovri {

class Price;

/// A row of the helper window: an item to use or to buy, or a way to go.
class HelperCell : public ListRow {
public:
    explicit HelperCell(Int64 itemId);
    /// Without a target it has no button.
    HelperCell(const String& way, const String& target);

private:
    void showOwned(Int64 itemId);

    Ref<Price> _price;
};

}  // namespace ovri
