#pragma once

#include "ovri/module/common/Badge.h"
#include "widgets/UIPushButton.h"

namespace ovri {

class Label;

/// The button of one category of chips or auras, with a count. It is named after its index: "menu2".
class WeaponMenuCell : public Node {
public:
    struct Options {
        int index = 1;  // the category of chips, plus 1
        PLACE
        Callback click;
    };

    explicit WeaponMenuCell(const Options& options);

    int getCellIndex() const { return _index; }
    void updateCell(Int64 count) { _badge->updateNum(count); }
    void setMenuSelected(bool selected);

private:
    int _index;
    Ref<UIPushButton> _button;
    Ref<Picture> _icon;
    Ref<Label> _label;
    Ref<Badge> _badge;
};

}  // namespace ovri
