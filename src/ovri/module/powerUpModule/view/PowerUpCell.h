#pragma once

#include "ovri/manager/PowerUpManager.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

class Bar;

/// One way to more power: how far the player has come, and a button that takes him there.
class PowerUpCell : public ListRow {
public:
    PowerUpCell();
    void show(const PowerPromoteInfo& way);

private:
    void showIcon();
    void explain() const;
    void go() const;

    Ref<ItemCell> _wayIcon;
    Ref<Bar> _progress;
    int _way = 0;
};

}  // namespace ovri
