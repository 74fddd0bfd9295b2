#pragma once

#include "ovri/manager/ProductionLine.h"
#include "ovri/module/common/AmountPicker.h"
#include "ovri/module/common/layout/WorkTime.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

class OwnNeed;

/// What the player can do about one unit of a production line: read why it is locked, activate it, or order some.
class OrderBlock : public Node {
public:
    static constexpr double LEAST_HEIGHT = 254;

    OrderBlock(const ProductionLine& line, Size size);

    /// Of another unit it offers the largest order that he can pay; of the same one, what he has chosen since.
    void show(const UnitRecipe& recipe);

private:
    void putControls();
    void putActivation();
    void onCountChosen();
    void showCount();
    void onSureClick() const;
    void onJiHuoClick() const;

    ProductionLine _line;
    const UnitRecipe* _recipe = nullptr;
    Int64 _most = 0;
    std::optional<Int64> _chosen;  // unless he wants as many as he can pay
    Ref<Node> _locked, _activation, _controls;
    Ref<Text> _conditions, _count;
    Ref<WorkTime> _time;
    Ref<AmountPicker> _picker;
    Ref<UIPushButton> _produceBtn;
    std::vector<Ref<OwnNeed>> _costs;
};

}  // namespace ovri
