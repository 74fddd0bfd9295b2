#pragma once

#include "ovri/module/powerUpModule/view/PowerUpCell.h"

namespace ovri {

/// The player's power and rank, above the list of ways.
class PowerUpPanel {
public:
    explicit PowerUpPanel(Body& body);
    /// Shows what the server has told last.
    void getDataInfo();

private:
    Ref<Text> _power, _rank;
    Ref<ListOf<PowerUpCell, PowerPromoteInfo>> _list;
};

}  // namespace ovri
