#pragma once

#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// The box over the arena that lists the daily rewards of the ranks, and claims the player's.
class RankRewardsAlert : private Owner {
public:
    void showPage();
    /// Draws the player's state anew, if the box is shown.
    void setData();
    void unload();

private:
    void putBands(Column& column);
    void putFoot(Column& column);

    std::optional<double> _firstShown;
    Ref<Popup> _box;
    Ref<Text> _state, _time;
    Ref<UIPushButton> _claim;
};

}  // namespace ovri
