#pragma once

#include "ovri/module/common/Badge.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/common/view/ItemCell.h"

namespace ovri {

/// One slot of a category: the part that is worn there, the slot's name, and a badge while a better one lies in store.
/// It lies around its position.
class EquipedCell : public Node {
public:
    struct Options {
        int slot = 1;
        PLACE
    };

    explicit EquipedCell(const Options& options);

    void show(int category, String slotName);

private:
    void showTip() const;

    int _slot;
    int _category = 1;
    Ref<ItemCell> _icon;
    Ref<Picture> _ghost;  // of what belongs in an empty slot
    Ref<Text> _name;
    Ref<Badge> _badge;
};

}  // namespace ovri
