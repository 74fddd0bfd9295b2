#pragma once

#include "ovri/manager/ProductionLine.h"
#include "ovri/module/common/layout/WorkTime.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

class ItemCell;

/// The card of one unit of a production line. Its key opens the dialog that asks for a count.
class ProduceCell : public Node {
public:
    explicit ProduceCell(const ProductionLine& line);
    void show(const UnitRecipe* recipe);

private:
    void onProduceClicked() const;

    ProductionLine _line;
    Int64 _unitId = 0;
    Ref<ItemCell> _icon;
    Ref<Text> _name, _owned, _conditions;
    Ref<WorkTime> _time;
    Ref<UIPushButton> _key;
};

/// All units of a line as cards, two in a row; a refit shows those of every category. It fills its parent.
class ProducePanel : public GridOf<ProduceCell, const UnitRecipe*> {
public:
    struct Options {
        ProductionLine line;
        PLACE
    };

    explicit ProducePanel(const Options& options);
};

}  // namespace ovri
