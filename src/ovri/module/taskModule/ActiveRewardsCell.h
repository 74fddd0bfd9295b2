#pragma once

#include "ovri/module/common/ClaimButton.h"
#include "ovri/module/common/layout/Text.h"

namespace ovri {

/// The reward of one threshold of activeness: what it takes, or the key that claims it.
class ActiveRewardsCell : public Node {
public:
    struct Options {
        Int64 threshold = 0;
        PLACE
    };

    explicit ActiveRewardsCell(const Options& options);
    void refresh();

private:
    Int64 _threshold;
    Ref<Text> _needed;
    Ref<ClaimButton> _claim;
};

}  // namespace ovri
