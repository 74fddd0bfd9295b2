#pragma once

#include "ovri/module/common/layout/ListRow.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/net/Proto/Bag.h"

namespace ovri {

/// A stored part, or a stack of fragments or of a material.
class EquipStorageCell : public ListRow {
public:
    EquipStorageCell();

    void show(const ItemData& stack);

private:
    void openDetail() const;

    ItemData _stack;
    Ref<ItemCell> _icon = putIcon<ItemCell>({.showLeftTop = true, .swallow = true});
    Ref<Text> _count = putAside<Text>({.style = Text::MUTED, .align = Align::Centre, .width = 130});
};

}  // namespace ovri
