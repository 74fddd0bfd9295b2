#pragma once

#include "engine/picture.h"
#include "ovri/data/GameDef.h"
#include "ovri/module/common/layout/Text.h"

namespace ovri {

/// The icon of gold, a resource or any item, and an amount of it: red for as long as the player has less. Its anchor is
/// the centre.
///
///     put<Price>(row, {.amount = good.price});
///     put<Price>(row, {.itemId = GameDef::ITEM_IRON})->show(cost.iron * count);
class Price : public Node {
public:
    struct Options {
        String name;
        Int64 itemId = GameDef::ITEM_GOLD;
        Int64 amount = 0;
        String key;         // of a text around the amount, such as "单价：%s"
        bool warns = true;  // off for a sum that nobody has to pay
        PLACE
    };

    explicit Price(const Options& options);

    void show(Int64 amount);
    void show(Int64 itemId, Int64 amount);

private:
    Options _options;
    Ref<Picture> _icon;
    Ref<Text> _amount;
};

}  // namespace ovri
