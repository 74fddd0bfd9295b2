#pragma once

#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// Closes the legion's windows and shows the world map at the player's base.
void showOwnBase();

/// A way in which members earn activity for their legion, with a key that leads to it.
class TeamWelfareCell : public ListRow {
public:
    TeamWelfareCell();

    void show(Int32 way);

private:
    void onGoToClick() const;

    Int32 _way = 0;
};

}  // namespace ovri
