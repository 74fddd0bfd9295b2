#pragma once

#include "ovri/manager/BaseManager.h"

namespace ovri {

/// The world boss and the attacks on it.
class WorldBossManager : public BaseManager {};

}  // namespace ovri
