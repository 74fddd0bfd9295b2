#pragma once

#include "ovri/module/fightModule/StrikePanel.h"

namespace ovri {

/// The prelude of an air strike: the carrier sails in and its plane takes off.
///
///     put<FightShipEffectView>(root, {.skill = skill, .side = side, .x = 0, .fromTop = 460, .z = 20, .done = ...});
class FightShipEffectView : public StrikePanel {
public:
    explicit FightShipEffectView(const Options& options);

private:
    void takeOff(int skillType, FightSide side);
};

}  // namespace ovri
