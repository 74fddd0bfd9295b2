#pragma once

#include "ovri/module/fightModule/StrikePanel.h"

namespace ovri {

/// The prelude of the enemy's ship strike: his warship sails in and fires three shells out of the panel.
class FightShipAtkView : public StrikePanel {
public:
    explicit FightShipAtkView(const Options& options);

private:
    void fire(int shell);
};

}  // namespace ovri
