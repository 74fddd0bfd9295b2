#pragma once

#include "ovri/data/IdAmount.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/common/view/ItemCell.h"

namespace ovri {

/// Goods of a city: a small icon, and a text to its right. Its anchor is the middle of its left side.
class BonusCell : public Node {
public:
    static constexpr double HEIGHT = 44;

    struct Options {
        PLACE
    };

    explicit BonusCell(const Options& options);

    BonusCell& setLabel(String text, Int64 itemId);

private:
    Ref<ItemCell> _icon;
    Ref<Text> _label;
};

/// The five resources and the classics that a city yields, in two rows of three. Its anchor is the centre.
class BonusTable : public Node {
public:
    enum class Per { Once, Hour };

    struct Options {
        Per per = Per::Once;
        PLACE
    };

    explicit BonusTable(const Options& options);

    /// In the order of ZhuChengShuXingCfg::goods().
    void show(const IdAmounts& goods);

private:
    std::array<Ref<BonusCell>, 6> _cells;
    Per _per;
};

}  // namespace ovri
