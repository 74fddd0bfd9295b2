#pragma once

#include "ovri/manager/BaseManager.h"

namespace ovri {

/// The ways in which the player can raise his power.
class PowerUpManager : public BaseManager {};

}  // namespace ovri
