#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// How to fight the world boss, and who has hurt it most: tactics, ranking and formation.
class WorldBossRankModule : public TabWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
