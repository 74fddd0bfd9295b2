#pragma once

#include "engine/picture.h"
#include "engine/text.h"
#include "ovri/manager/Requirement.h"

namespace ovri {

class ItemCell;
struct ShortageRow;

/// One requirement of a cost: what it is, how much is needed and owned, and a button that leads to more.
/// Its position is the middle of its icon.
class CostRow : public Node {
public:
    static constexpr double HEIGHT = 67;
    static constexpr double ICON_X = 40;  // from the left edge of the panel

    struct Options {
        double gap = 0;  // added between the columns
        PLACE            // the width is that of the panel
    };

    explicit CostRow(const Options& options);

    void updateData(const Requirement& need);
    /// Writes the need for that many units. A level stays as it is.
    void setNum(Int64 num);

private:
    String needName() const;
    void showIcon();
    const ShortageRow* wayToMore() const;
    void onAddClick() const;

    Requirement _need;
    double _gap;
    Ref<ItemCell> _icon;
    Ref<Label> _nameLabel, _needLabel, _ownLabel;
    Ref<Picture> _enoughIcon;
    Ref<Node> _addButton;
};

}  // namespace ovri
