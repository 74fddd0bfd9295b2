#pragma once

#include "ovri/data/ArenaTables.h"
#include "ovri/module/common/layout/Text.h"

namespace ovri {

/// A band of the arena's ranks, above what it wins each day.
class RankRewardsCell : public Node {
public:
    static constexpr double HEIGHT = 171, GAP = 4;

    explicit RankRewardsCell(double width);
    /// It stays out of sight for `delay` seconds.
    void show(const JJCJiangLiCfg& band, double delay);

private:
    Ref<Text> _title;
    Ref<Node> _rewards;
};

}  // namespace ovri
