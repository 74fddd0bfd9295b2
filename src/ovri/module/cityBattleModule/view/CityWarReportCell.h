#pragma once

#include "ovri/module/common/layout/ListRow.h"
#include "ovri/net/Proto/CityWar.h"

namespace ovri {

/// A battle of the city war, as the winner or the loser tells it, with a key to its replay.
class CityWarReportCell : public ListRow {
public:
    CityWarReportCell();

    void show(const CityReport& report);

private:
    Int64 _battleId = 0;
};

}  // namespace ovri
