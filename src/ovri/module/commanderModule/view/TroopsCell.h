#pragma once

#include "ovri/module/commanderModule/view/DetailsCell.h"

namespace ovri {

/// The card of the military rank.
class TroopsCell : public DetailsCell {
public:
    explicit TroopsCell(const Options& options);

    void updateDatas();
};

}  // namespace ovri
