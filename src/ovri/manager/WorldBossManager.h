#pragma once

#include "ovri/manager/BaseManager.h"

namespace ovri {

/// The world boss and the attacks on it.
class WorldBossManager : public BaseManager {
public:
    /// To the world map beside the boss, with its window open.
    void gotoWorldBoss();
};

}  // namespace ovri
