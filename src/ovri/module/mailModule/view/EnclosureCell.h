#pragma once

#include "ovri/module/common/layout/Text.h"

namespace ovri {

class ItemCell;

/// One attachment of a mail: the item's icon, its name and the count.
class EnclosureCell : public Node {
public:
    struct Options {
        bool showBg = false;
        PLACE
    };

    explicit EnclosureCell(const Options& options);

    /// An item without a row leaves it empty.
    void updateDatas(Int64 itemId, Int64 count);

private:
    Ref<ItemCell> _icon;
    Ref<Text> _name, _count;
};

}  // namespace ovri
