#pragma once

#include "ovri/data/HonourTables.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// One honour, with its price and the button that buys it.
class HonoursCell : public ListRow {
public:
    explicit HonoursCell(const ShouXunCfg& honour);
    /// Any honour bought today closes the row.
    void updateCells(Int64 buyNum);

private:
    void onClickBtnUpgrade() const;

    ShouXunCfg _honour;
    bool _closed = false;
};

}  // namespace ovri
