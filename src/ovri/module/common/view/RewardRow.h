#pragma once

#include "ovri/data/IdAmount.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/common/view/ItemCell.h"

namespace ovri {

/// A few rewards side by side, spread evenly over the width that lies right of its position.
///
///     put<RewardRow>(root, {.rewards = task.award, .y = 210, .width = 640});
class RewardRow : public Node {
public:
    struct Options {
        IdAmounts rewards;
        bool named = false;                 // with the names below the icons
        double size = ItemCell::ITEM_SIZE;  // less where the icons would touch
        PLACE
    };

    explicit RewardRow(const Options& options);

    /// Ids without a row are left out.
    void show(IdAmounts rewards);

private:
    void showNames(const IdAmounts& rewards, double pitch);

    std::vector<Ref<ItemCell>> _cells;
    std::vector<Ref<Text>> _names;
    double _cellSize;
    bool _named;
};

}  // namespace ovri
