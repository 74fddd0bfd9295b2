#pragma once

#include "ovri/data/IdAmount.h"
#include "ovri/module/common/layout/ListRow.h"

namespace ovri {

class ClaimButton;

/// A step of an activity: what it takes, what it gives, and the key that claims it.
class StepRow : public ListRow {
public:
    struct Step {
        String title;  // empty where the goal says enough, as an amount of gold
        Int64 goal = 0;
        IdAmounts rewards;
    };

    /// Item tells all about the first reward, and is for steps that have no other.
    enum class Look { Icons, Names, Item };

    StepRow(const Step& step, Look look, double width, Callback claim);

    /// A ClaimStatus.
    void setStatus(Int64 status);

private:
    Ref<ClaimButton> _claim;
};

}  // namespace ovri
