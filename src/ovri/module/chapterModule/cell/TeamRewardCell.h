#pragma once

#include "ovri/module/common/RankBands.h"
#include "ovri/module/common/layout/Section.h"

namespace ovri {

/// A band of places in a ranking of the legion war, above what they win.
class TeamRewardCell : public Section {
public:
    static constexpr double GAP = 4;

    explicit TeamRewardCell(double width);
    void show(const RankBand& band);

private:
    Ref<Node> _rewards;
};

/// A list of all bands in the dialog of a ranking.
void putRewardBands(Column& dialog, const RankBands& bands);

}  // namespace ovri
