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

    /// With the names of the rewards it is higher.
    enum class Look { Icons, Names };

    StepRow(const Step& step, Look look, double width, Callback claim);

    /// A ClaimStatus.
    void setStatus(Int64 status);

private:
    Ref<ClaimButton> _claim;
};

}  // namespace ovri
