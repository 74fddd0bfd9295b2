#pragma once

#include "ovri/module/teamModule/TeamStoreCell.h"

namespace ovri {

/// The goods on one shelf of the legion's store.
class TeamStorePanel : public ListOf<TeamStoreCell, Int32> {
public:
    explicit TeamStorePanel(const Options& options) : ListOf(options) {}

    void updatePanel(JunTuanShangdianCfg::Shelf shelf, Keep keep);
};

}  // namespace ovri
