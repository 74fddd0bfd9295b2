#pragma once

#include "ovri/module/common/layout/kit.h"
#include "widgets/Bar.h"

namespace ovri {

/// One of the legion's technologies.
class TechHallCell : public ListRow {
public:
    TechHallCell();

    void show(Int32 technology);

private:
    void onClickBtnUpgrade() const;
    void showInfo() const;

    Int32 _technology = 0;
    Ref<Bar> _progress;
};

}  // namespace ovri
