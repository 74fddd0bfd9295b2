#pragma once

#include "engine/picture.h"
#include "ovri/data/CityTables.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/common/view/RewardsCell.h"

namespace ovri {

/// The rewards of one place, or of a band of places, side by side under its title.
class DetailRewardCell : public Node {
public:
    static constexpr double GAP = 10;

    DetailRewardCell();

    void show(const PaiHangJiangLiCfg& band);

private:
    Ref<Text> _title;
    Ref<Picture> _medal;
    std::vector<Ref<RewardsCell>> _rewards;
};

}  // namespace ovri
