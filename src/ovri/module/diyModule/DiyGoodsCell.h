#pragma once

#include "ovri/data/ResearchTables.h"
#include "ovri/module/common/layout/ListRow.h"
#include "ovri/module/common/layout/WorkTime.h"

namespace ovri {

/// A recipe of the manufacturing plant; a tap opens the dialog that orders it.
class DiyGoodsCell : public ListRow {
public:
    DiyGoodsCell();
    void show(const ZhiZGCgongnengCfg& recipe);

private:
    void order() const;

    Int64 _itemId = 0;
    Ref<WorkTime> _time;
};

}  // namespace ovri
