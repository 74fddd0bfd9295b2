#pragma once

#include "engine/picture.h"
#include "engine/text.h"

namespace ovri {

/// The count of a stack on the battlefield, above the bar of its hit points.
class FightPlate : public Node {
public:
    struct Options {
        Int64 amount = 0;
        PLACE
    };

    explicit FightPlate(const Options& options);

    void showAmount(Int64 amount);
    /// From 0 to 1.
    void showShare(double share);

private:
    Ref<Label> _amount;
    Ref<Picture> _bar;
};

}  // namespace ovri
