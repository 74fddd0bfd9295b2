#pragma once

#include "ovri/module/common/layout/Text.h"

namespace ovri {

class ItemCell;

/// Something that is to be had: its icon, and beside it its name and "+amount". Two fit side by side in a popup.
class PreviewCell : public Node {
public:
    PreviewCell();
    void updateData(Int64 itemId, Int64 amount);

private:
    Ref<ItemCell> _icon;
    Ref<Text> _name, _amount;
};

}  // namespace ovri
