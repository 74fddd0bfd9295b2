#pragma once

#include "ovri/data/IdAmount.h"
#include "ovri/module/common/layout/ListRow.h"

namespace ovri {

class RewardRow;

/// What the places from `first` to `last` of a ranking win.
struct RankBand {
    Int64 first = 1;
    Int64 last = 1;
    IdAmounts rewards;

    /// "第1名：", "第4-5名："
    String label() const;
};

using RankBands = std::vector<RankBand>;

/// Empty for a rank that wins nothing.
const RankBand* bandOf(const RankBands& bands, Int64 rank);

/// A band in a ListOf<RankBandRow, RankBand>: its label, and its rewards beside it.
class RankBandRow : public ListRow {
public:
    explicit RankBandRow(double width = WIDTH);
    void show(const RankBand& band);

private:
    Ref<Text> _label;
    Ref<RewardRow> _rewards;
};

}  // namespace ovri
